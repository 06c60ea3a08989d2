// The chests of the shop. Price and content are saved at once, and only then shown: players who quit while a
// chest opens lose nothing.
#include "base/random.h"
#include "base/try.h"
#include "core/sound/audio_utils.h"
#include "core/text/gear_utils.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/gear/gear_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/shop/shop_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

namespace {

constexpr int MOST_AT_ONCE = 10;
constexpr int SPECIAL_CHEST = 2;  // index of its animation, after silver and gold
constexpr int GUARANTEE_COST = 100;

struct ChestKind {
    MoneyType key;
    PackAdType claims;
    AdPlacementType placement;
    SpendSource spendSource;
    EarnSource earnSource;
};

const ChestKind& KindOf(ChestType chestType) {
    static constexpr ChestKind silver{MoneyType::silver_key, PackAdType::sliver_chest,
                                      AdPlacementType::shop_sliver_chest, SpendSource::chest_sliver,
                                      EarnSource::chest_sliver};
    static constexpr ChestKind gold{MoneyType::gold_key, PackAdType::gold_chest,
                                    AdPlacementType::shop_gold_chest, SpendSource::chest_gold,
                                    EarnSource::chest_gold};
    return chestType == ChestType::GOLD ? gold : silver;
}

ResourceItem ToMoney(MoneyType type, int value) { return {ResourceType::money, ToNumber(type), value}; }

ResourceItem DrawGear(ResourceRarity rarity) {
    return ToResourceItem(PlayerService::GearService().GetRandomGearByRarity(
        GearUtils::GetGearRarityByResourceRarity(rarity), false));
}

// True if the next chests can open the chain of offers for gear. Then the player is not offered another pack
// as well.
bool CanSaleBegin() { return PlayerService::EndlessSaleService().CanActiveEndlessPack(EndlessType::gear); }

void Tell(const ShopService::OnOpened& callback, bool isOpened) {
    if (callback) callback(isOpened);
}

}

// ---- silver and gold ----

bool ShopService::CanOpenChest(ChestType chestType, int& numberCanOpen) const {
    int keys = PlayerService::MoneyService().GetMoney(KindOf(chestType).key);
    numberCanOpen = std::clamp(keys, 1, MOST_AT_ONCE);
    return keys > 0;
}

MoneyType ShopService::GetKey(ChestType chestType) { return KindOf(chestType).key; }

int ShopService::GetValueGemToOpenChest(ChestType chestType) {
    GemExchangeData price;
    bool isSold = PlayerService::MoneyService().GetGemExchange(KindOf(chestType).key, 1, price);
    return isSold ? price.gemValue : 0;
}

void ShopService::OpenChest(ChestType chestType, const OnOpened& callback) {
    if (_isOpen) return;
    const ChestKind& kind = KindOf(chestType);
    auto spend = [&](MoneyType type, int value, int numberOpen) {
        OpenRandomGear(
            chestType, numberOpen, [&] { ResourceService::Sub(ToMoney(type, value), kind.spendSource, ""); },
            callback);
    };
    bool canSaleBegin = CanSaleBegin();
    int numberOpen = 1;
    int gems = GetValueGemToOpenChest(chestType);
    if (CanClaimFreeShop(kind.claims)) {
        OpenRandomGear(
            chestType, 1, [&] { CountClaim(Config().GetShopAd(kind.claims).gameProductId); }, callback);
    } else if (CanOpenChest(chestType, numberOpen)) {
        spend(kind.key, numberOpen, numberOpen);
    } else if (gems > 0 && PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gem, gems)) {
        spend(MoneyType::gem, gems, 1);
    } else if (gems > 0) {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
        CheckCanOpenChest(chestType, false, true);
        return Tell(callback, false);
    }
    if (!canSaleBegin) CheckCanOpenChest(chestType, false, false);
}

void ShopService::OpenChestAd(ChestType chestType, const OnOpened& callback) {
    const ChestKind& kind = KindOf(chestType);
    if (!CanWatchAdShop(kind.claims)) return Tell(callback, false);
    auto onWatched = [this, chestType, &kind, callback](bool isWatched) {
        if (!isWatched || !CanWatchAdShop(kind.claims)) return Tell(callback, false);
        OpenRandomGear(
            chestType, 1, [&] { CountClaim(Config().GetShopAd(kind.claims).gameProductId + "_ad"); },
            callback);
    };
    PlayerService::AdsService().ShowAd(onWatched, kind.placement);
}

void ShopService::OpenRandomGear(ChestType chestType, int numberOpen, const std::function<void()>& pay,
                                 const OnOpened& callback) {
    _isOpen = true;
    std::vector<ResourceItem> items = DrawChest(chestType, numberOpen);
    Single<SaveFiles>().WriteTogether([&] {
        pay();
        ResourceService::AddAll(items, KindOf(chestType).earnSource, "", ResourceFromType::normal, true);
        WorldMessenger::Pub(ShopOpenChestMessage{chestType, numberOpen});
    });
    AudioUtils::PlayUISound(AudioClipName::chest_open).Forget();
    PushNotification();
    ShowChest(
        ToNumber(chestType), std::move(items), [callback] { Tell(callback, true); },
        UIService::ShowRewardsSpecial)
        .Forget();
}

// Returns currencies first, then gear. Currencies come without the player's bonuses.
std::vector<ResourceItem> ShopService::DrawChest(ChestType chestType, int numberOpen) const {
    std::vector<ResourceItem> items, gears;
    for (int opened = 0; opened < numberOpen; ++opened) {
        const RarityRateCsv* outcome = Single<Random>().DrawByWeight(
            Config().GetChestConfig(chestType).chestRates, &RarityRateCsv::realRate);
        if (!outcome) break;
        if (outcome->IsGear()) {
            gears.push_back(DrawGear(outcome->resourceRarity));
        } else {
            items.push_back(outcome->ToResourceItemCsv().ToResourceItem());
        }
    }
    items = ResourceService::GetRewardConverted(items, false);
    items.insert(items.end(), gears.begin(), gears.end());
    return items;
}

void ShopService::OpenChestTutorial(const std::function<void()>& callback) {
    if (!PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::silver_key, 1)) return;
    std::vector<RarityRateCsv> outcomes = Config().GetChestConfig(ChestType::SILVER).chestRates;
    std::erase_if(outcomes, [](const RarityRateCsv& outcome) { return !outcome.IsGear(); });
    const RarityRateCsv* drawn = Single<Random>().DrawByWeight(outcomes, &RarityRateCsv::realRate);
    ResourceItem gear = DrawGear(drawn ? drawn->resourceRarity : ResourceRarity::common);
    Single<SaveFiles>().WriteTogether([&] {
        ResourceService::Sub(ToMoney(MoneyType::silver_key, 1), SpendSource::chest_sliver, "");
        ResourceService::Add(gear, EarnSource::chest_sliver, "", ResourceFromType::normal, true);
        WorldMessenger::Pub(ShopOpenChestMessage{ChestType::SILVER, 1});
    });
    PushNotification();
    // In the normal rewards window, as the lesson expects it.
    ShowChest(ToNumber(ChestType::SILVER), {gear}, callback, UIService::ShowRewards).Forget();
}

void ShopService::CheckCanOpenChest(ChestType chestType, bool isSpecial, bool isCheckGem) {
    const ChestSpecialConfigCsv& special = Single<Tables>().Load<ShopConfigData>().chestSpecialConfig;
    MoneyType key = isSpecial ? MoneyType::special_key : KindOf(chestType).key;
    int gems = isSpecial ? special.gemSpendOpen1 : GetValueGemToOpenChest(chestType);
    const MoneyService& money = PlayerService::MoneyService();
    bool canPay = isCheckGem ? money.IsHaveEnoughMoney(MoneyType::gem, gems) : money.GetMoney(key) > 0;
    if (canPay) return;
    ResourceItem missing = isSpecial ? ToMoney(key, 1) : ToMoney(MoneyType::gem, gems);
    WorldMessenger::Pub(ShopNotEnoughResourceMessage{TypeSourceUse::gear, missing.ResourceType, missing.Id,
                                                     missing.Quantity});
}

// ---- special chest ----

bool ShopService::OpenSpecialChest(int numberOpen, MoneyType type, int valueMoney) {
    bool canPay = PlayerService::MoneyService().IsHaveEnoughMoney(type, numberOpen * valueMoney);
    if (_isOpen || numberOpen < 1 || !canPay) return false;
    _isOpen = true;
    std::vector<ResourceItem> gears;
    Single<SaveFiles>().WriteTogether([&] {
        for (int opened = 0; opened < numberOpen; ++opened) {
            std::string sourceId;
            const ResourceItem& gear = gears.emplace_back(DrawSpecialChest(sourceId));
            ResourceService::Sub(ToMoney(type, valueMoney), SpendSource::chest_special, sourceId);
            ResourceService::Add(gear, EarnSource::chest_special, sourceId, ResourceFromType::normal, true);
        }
        SavePlayerCollection();
        WorldMessenger::Pub(ShopOpenSpecialChestMessage{numberOpen});
    });
    PushNotification();
    ShowChest(SPECIAL_CHEST, std::move(gears), {}, UIService::ShowRewardsSpecial).Forget();
    return true;
}

// Special pieces are legendary too, so they reset both counters.
ResourceItem ShopService::DrawSpecialChest(std::string& sourceId) {
    const ChestSpecialConfigCsv& chest = Config().chestSpecialConfig;
    const GearService& gears = PlayerService::GearService();
    PlayerShopCollection& player = *_playerData;
    ++player.PityLegendCount;
    ++player.PitySpecialCount;
    ++player.GuaranteeSpecialCount;
    bool isSpecialDue = player.PitySpecialCount >= chest.pitySpecial;
    bool isLegendDue = player.PityLegendCount >= chest.pityLegend;
    if (isSpecialDue || (!isLegendDue && Single<Random>().Range(0.0f, 1.0f) < chest.specialRate)) {
        if (isSpecialDue) sourceId = "pity_special";
        player.PityLegendCount = player.PitySpecialCount = 0;
        return ToResourceItem(gears.GetRandomGearByRarity(GearRarity::legendary, true));
    }
    GearRate drawn =
        isLegendDue ? GearRate{Config().GetGearTypeByRarity(GearRarity::legendary), GearRarity::legendary}
                    : Config().GetRandomGear();
    if (isLegendDue) sourceId = "pity";
    if (drawn.gearRarity >= GearRarity::legendary) player.PityLegendCount = 0;
    return ToResourceItem(gears.GetRandomGearByRarityAndType(drawn.gearRarity, drawn.gearType, false));
}

bool ShopService::ClaimGuaranteedGear(const GearData& gear) {
    auto take = [&]() -> std::vector<ResourceItem> {
        if (_playerData->GuaranteeSpecialCount < Config().chestSpecialConfig.guaranteeSpecial) return {};
        _playerData->GuaranteeSpecialCount -= GUARANTEE_COST;
        SavePlayerCollection();
        return {ToResourceItem(gear)};
    };
    std::vector<ResourceItem> taken =
        ResourceService::Claim(EarnSource::chest_special, take, "selectable_gear");
    if (taken.empty()) return false;
    PushNotification();
    UIService::ShowRewards(std::move(taken)).Forget();
    WorldMessenger::Pub(ShopOpenSpecialChestMessage{0});
    return true;
}

// ---- how it looks ----

// Shows how the chest bursts open, then its content. If the first window cannot open, shows the content at
// once.
Task<> ShopService::ShowChest(int idChest, std::vector<ResourceItem> items, std::function<void()> callback,
                              ShowItems showItems) {
    if (UIService::Exists(ActivityType::activity_open_chest)) {
        Completion<bool> burst;
        co_await Try(UIService::ShowActivityOpenChestShop(idChest, [burst] { burst.Set(true); }));
        bool isThere = UIService::GetActivity<ActivityView>(ActivityType::activity_open_chest);
        if (isThere) co_await burst.Result();
    }
    co_await Try(showItems(std::move(items)));
    _isOpen = false;
    if (callback) callback();
}
