#include "lobby/shop/shop_service.h"

#include "core/text/localize_service.h"
#include "core/time/time_sync_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/traits/trait_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"
#include "words/result_code.h"

Task<> ShopService::Initialize() {
    CreateOrLoadPlayerCollection();
    WorldMessenger::Sub<MoneyEarnMessage>([](const MoneyEarnMessage& message) {
        if (message.Type == MoneyType::silver_key || message.Type == MoneyType::gold_key) PushNotification();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<ShopUnlockPackMessage>([this](const ShopUnlockPackMessage& message) {
        Handle(message);
    }).AddTo(_subscriptions);
    _configData = &Single<Tables>().Load<ShopConfigData>();
    _suppliesPackConfigData = &Single<Tables>().Load<SuppliesPackConfigData>();
    _unlockService.Initialize(Config().GetShopUnlockPack());
    RenewDaily(&PlayerShopCollection::TimeRefreshNewDay);
    FinishPacks();
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    PlayerService::TraitService().GetNumberBought = [this](const std::string& packId) {
        return _playerData->GetNumberBought(packId);
    };
    co_return;
}

void ShopService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    FinishPacks();
    CheckConvertDataAdShop();
}

void ShopService::OnNewDay(bool pushNotification) {
    _isNewDay = true;
    _playerData->OnNewDay();
    _unlockService.NewDayInitialize();
    if (pushNotification) PushNotification();
}

// Older versions counted videos in other fields.
void ShopService::CheckConvertDataAdShop() {
    auto move = [this](int& count, PackAdType type) {
        int watched = std::exchange(count, 0);
        if (watched <= 0) return;
        _playerData->AddProductBoughtResetByDay(Config().GetShopAd(type).gameProductId + "_ad", watched);
        SavePlayerCollection();
    };
    move(_playerData->NumberWatchAdDeathCoin, PackAdType::death_coin);
    move(_playerData->NumberWatchAdSliverChest, PackAdType::sliver_chest);
}

// ---- packs ----

int ShopService::GetNumberBought(const std::string& gameProductId, PackResetType packResetType) const {
    return packResetType == PackResetType::daily ? _playerData->GetNumberBoughtResetByDay(gameProductId)
                                                 : _playerData->GetNumberBought(gameProductId);
}

bool ShopService::CanShowStarterPack() const {
    const ResourceRows& contents = Config().GetBundlePackCsvByType(PackType::STARTER_PACK).resourceItems;
    auto hero = std::ranges::find(contents, ResourceType::hero, &ResourceItemCsv::resourceType);
    return IsUnlockPack(PackType::STARTER_PACK) &&
           (hero == contents.end() || !PlayerService::HeroService().IsOwnedHero(hero->resourceId));
}

void ShopService::AutoShowedPack(PackType packType) {
    if (IsShowedPack(packType)) return;
    _playerData->ListPackShowed.push_back(packType);
    SavePlayerCollection();
}

bool ShopService::CanBuyLevelPack() const {
    int level = PlayerService::CampaignService().GetLevelPassMax();
    return level >= Config().levelPackConfig.levelUnlock && _playerData->CanBuyLevelPack(level);
}

const ShopBuyGemCsv& ShopService::GetPackGem(int gem) const {
    int missing = gem - PlayerService::MoneyService().GetMoney(MoneyType::gem);
    const ShopBuyGemCsv* best = nullptr;
    for (const ShopBuyGemCsv& pack : Config().GetShopBuyGem()) {
        bool isEnough = pack.gemQuantity >= missing;
        bool isBestEnough = best && best->gemQuantity >= missing;
        bool isSmaller = best && pack.gemQuantity < best->gemQuantity;
        bool isLarger = !best || pack.gemQuantity > best->gemQuantity;
        if (isBestEnough ? isEnough && isSmaller : isEnough || isLarger) best = &pack;
    }
    return *best;
}

std::vector<ResourceItem> ShopService::GetRewards(const BundlePackCsv& bundle) const {
    std::vector<ResourceItem> rewards = bundle.GetRewards();
    for (int place = 0; ResourceItem & reward : rewards) {
        if (reward.ResourceType == ResourceType::customize_reward) {
            reward = Config().GetCustomizeReward(GetIdRewardCustomizePack(bundle.packType, place), reward.Id);
        }
        ++place;
    }
    return rewards;
}

// ---- timed packs ----

void ShopService::Handle(const ShopUnlockPackMessage& message) {
    PackType type = message.PackType;
    if (!Config().IsPackDuration(type) || IsPackInBundleDuration(type)) return;
    ShopBundleDuration& offer = _playerData->AddPackToBundleDuration(type);
    offer.UpdateTime = TimeService::CurrentTime();
    offer.Duration = Config().GetBundlePackDurationCsvByType(type).packDuration;
    offer.CanShow = offer.CanPopUp = true;
    if (Config().IsPackCustomize(type)) _playerData->AddPackCustomize(type);
    SavePlayerCollection();
}

void ShopService::UpdateRealTime(float) { FinishPacks(); }

// Waits while the time server is being asked: the clock may be wrong. If the clock is set back later, the
// offer returns.
void ShopService::FinishPacks() {
    if (!Single<TimeSyncService>().CanUpdateTime) return;
    std::vector<PackType> changed;
    for (auto& [type, offer] : _playerData->ShopBundleDurationMap) {
        bool isThere = offer.Duration > 0 && offer.Left() > TimeSpan();
        if (std::exchange(offer.CanShow, isThere) != isThere) changed.push_back(type);
    }
    if (changed.empty()) return;
    SavePlayerCollection();
    for (PackType type : changed) WorldMessenger::Pub(ShopBundleTimeoutMessage{type});
}

// Keeps the record of the offer: otherwise the pack would be offered again today.
void ShopService::OnPackFinishedWatch(PackType packType) {
    ShopBundleDuration* offer = _playerData->GetShopBundleDuration(packType);
    if (!offer) return;
    offer->Duration = 0;
    offer->CanShow = false;
    SavePlayerCollection();
    WorldMessenger::Pub(ShopBundleTimeoutMessage{packType});
}

bool ShopService::CanShowDurationPack(PackType packType) const {
    const ShopBundleDuration* offer = _playerData->GetShopBundleDuration(packType);
    return offer && offer->CanShow;
}

TimeSpan ShopService::GetDurationPackDuration(PackType packType) const {
    return _playerData->ShopBundleDurationMap.At(packType).Left();
}

bool ShopService::CanPopUpDurationPack(PackType packType) const {
    const ShopBundleDuration* offer = _playerData->GetShopBundleDuration(packType);
    return offer && offer->CanPopUp && GetDurationPackDuration(packType) > TimeSpan();
}

void ShopService::OnPopupPack(PackType packType) {
    if (!CanPopUpDurationPack(packType)) return;
    _playerData->GetShopBundleDuration(packType)->CanPopUp = false;
    SavePlayerCollection();
}

void ShopService::ChangeValueCustomizePack(PackType packType, int id, int idRewardPick) {
    _playerData->ChangeValueCustomizePack(packType, id, idRewardPick);
    SavePlayerCollection();
}

// ---- for free, for videos and for currencies ----

int ShopService::CountAdsLeft(PackAdType packAdType) const {
    const ShopAdFreeCsv& row = Config().GetShopAd(packAdType);
    return std::max(row.numberWatchAd - _playerData->GetNumberBoughtResetByDay(row.gameProductId + "_ad"), 0);
}

bool ShopService::CanClaimFreeShop(PackAdType packAdType) const {
    const ShopAdFreeCsv& row = Config().GetShopAd(packAdType);
    return _playerData->GetNumberBoughtResetByDay(row.gameProductId) < row.numberFree;
}

void ShopService::OnWatchAdShopFinish(const ShopSpendResourceCsv& item) {
    if (!CanWatchAdShop(item.packAdType)) return;
    const ShopAdFreeCsv& row = Config().GetShopAd(item.packAdType);
    Claim(row.gameProductId + "_ad", row.GetRewardsAd(), ResourceFromType::ads);
}

void ShopService::OnClaimFreeShop(const ShopSpendResourceCsv& item) {
    if (!CanClaimFreeShop(item.packAdType)) return;
    const ShopAdFreeCsv& row = Config().GetShopAd(item.packAdType);
    Claim(row.gameProductId, row.GetRewardsFree(), ResourceFromType::normal);
}

void ShopService::CountClaim(const std::string& countedAs) {
    _playerData->AddProductBoughtResetByDay(countedAs, 1);
    SavePlayerCollection();
}

void ShopService::Claim(const std::string& countedAs, std::vector<ResourceItem> rewards,
                        ResourceFromType fromType) {
    rewards = ResourceService::GetRewardConverted(rewards, true);
    Single<SaveFiles>().WriteTogether([&] {
        CountClaim(countedAs);
        ResourceService::AddAll(rewards, EarnSource::shop, "", fromType, true);
    });
    UIService::ShowRewards(rewards).Forget();
    PushNotification();
}

void ShopService::OnBuyItem(const ShopSpendResourceCsv& item) {
    auto buy = [item] {
        ResourceItem cost(item.spendType, item.spendId, item.spendQuantity);
        if (!ResourceService::IsEnoughResource(cost)) {
            return UIService::ShowLogicCodePopup(ToNumber(LogicCode::NOT_ENOUGH_RESOURCES));
        }
        std::vector<ResourceItem> rewards{{item.earnType, item.earnId, item.earnQuantity}};
        rewards = ResourceService::GetRewardConverted(rewards, true);
        Single<SaveFiles>().WriteTogether([&] {
            ResourceService::Sub(cost, SpendSource::shop, item.gameProductId);
            ResourceService::AddAll(rewards, EarnSource::shop, item.gameProductId, ResourceFromType::normal,
                                    true);
        });
        UIService::ShowRewards(rewards).Forget();
    };
    std::string goods =
        LocalizeService::GetLocalizeResourceName(item.earnType, item.earnId, ResourceRarity::common);
    std::string question =
        Localized(LocalizeConstant::REQUIRE_BUY, goods, item.earnQuantity, item.spendQuantity);
    UIService::OpenModalPopupConfirm(buy, question).Forget();
}

// ---- badges ----

void ShopService::PushNotification() { NotificationService::PushNotification(NotificationType::SHOP); }

bool ShopService::GetNotification() const {
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::shop) &&
           (CanClaimDeathCoin() || GetNotificationChest());
}

bool ShopService::GetNotificationChest() const {
    const MoneyService& money = PlayerService::MoneyService();
    auto hasKey = [&](MoneyType key) { return money.GetMoney(key) > 0; };
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::gear) &&
           (CanOpenChestNotification() || hasKey(MoneyType::silver_key) || hasKey(MoneyType::gold_key) ||
            hasKey(MoneyType::special_key));
}

bool ShopService::GetNotificationChestPitySpecial() const {
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::gear) &&
           _playerData->GuaranteeSpecialCount >= Config().chestSpecialConfig.guaranteeSpecial;
}
