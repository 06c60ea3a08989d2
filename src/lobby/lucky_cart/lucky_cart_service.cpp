#include "lobby/lucky_cart/lucky_cart_service.h"

#include "base/random.h"
#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/pets/pet_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

Task<> LuckyCartService::Initialize() {
    CreateOrLoadPlayerCollection();
    co_return;
}

int LuckyCartService::GetSuccessCartRequire() const {
    const FreeTransportItemConfig* step = Config().freeTransportConfigs.Find(Streak() + 1);
    return step ? step->successCartRequire : CartCount();
}

bool LuckyCartService::CanTransport(int multiply) const {
    return HasFreeTransport() ||
           PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::lucky_cart, multiply * TransportCost());
}

// ---- a transport ----

std::vector<CartItem> LuckyCartService::StartTransport(int multiply, bool isCheat) {
    std::vector<CartItem> carts;
    Single<SaveFiles>().WriteTogether([&] {
        if (!isCheat && !HasFreeTransport()) {
            PlayerService::MoneyService().SubMoney(MoneyType::lucky_cart, multiply * TransportCost(),
                                                   SpendSource::mine, "", true);
        }
        _playerData->TransportCount += multiply;
        while (std::ssize(carts) < CartCount()) carts.push_back(GetRandomCartItem(multiply, isCheat));
        CountSuccess(BringEnoughHome(carts), multiply);
        SavePlayerCollection();
        CollectCartRewards(carts);
    });
    return carts;
}

CartItem LuckyCartService::GetRandomCartItem(int multiply, bool isCheat) const {
    const std::vector<CartRewardItemConfig>& rows = Config().cartRewardItemConfig;
    const CartRewardItemConfig* drawn = Single<Random>().DrawByWeight(rows, &CartRewardItemConfig::spawnRate);
    if (!drawn) LogHelper::LogError("Error get cart, can not get any cart");
    const CartRewardItemConfig& row = drawn ? *drawn : rows.front();
    bool isObtained = Single<Random>().Range(0.0f, 1.0f) <= row.obtainRate;
    int quantity = DrawQuantity(row, multiply);
    ResourceItem reward =
        row.resourceType == ResourceType::pet_random
            ? PlayerService::PetService().GetRandomPetByRarity(row.resourceRarity, quantity)
            : ResourceItem(row.resourceType, row.resourceId, quantity, row.resourceRarity, 0);
    return {reward, isObtained || isCheat, row.obtainRate};
}

int LuckyCartService::DrawQuantity(const CartRewardItemConfig& row, int multiply) const {
    int steps = row.timeToAdd > 0 ? _playerData->TransportCount / row.timeToAdd : 0;
    int low = multiply * (row.amountMin + steps * row.addValueMin);
    int high = multiply * (row.amountMax + steps * row.addValueMax);
    return Single<Random>().Range(low, high + 1);
}

int LuckyCartService::BringEnoughHome(std::vector<CartItem>& carts) {
    auto likelihood = [](const CartItem& cart) { return cart.IsObtained ? -1 : cart.ObtainRate; };
    auto obtained = static_cast<int>(std::ranges::count_if(carts, &CartItem::IsObtained));
    for (; obtained < MinCardSuccessCount(); ++obtained) {
        std::ranges::max_element(carts, {}, likelihood)->IsObtained = true;  // the first of equally likely
    }
    return obtained;
}

void LuckyCartService::CountSuccess(int obtained, int multiply) {
    if (obtained < GetSuccessCartRequire() || ReachMaximumFreeTransport()) {
        _playerData->ClearFreeTransport();
    } else {
        ++_playerData->TransportConsecutiveSuccessTime;
        _playerData->FreeTransportMultiply = multiply;
    }
}

void LuckyCartService::CollectCartRewards(const std::vector<CartItem>& carts) {
    std::vector<ResourceItem> obtained;
    for (const CartItem& cart : carts) {
        if (cart.IsObtained) obtained.push_back(cart.ResourceItem);
    }
    _currentObtainRewards =
        ResourceService::CombineResources(ResourceService::GetRewardConverted(obtained, true));
    ResourceService::AddAll(_currentObtainRewards, EarnSource::lucky_cart, "", ResourceFromType::normal,
                            true);
}

// The badge is updated only now: earlier, it would tell whether the next transport is free.
void LuckyCartService::ShowCartResult() const {
    UIService::ShowRewards(_currentObtainRewards).Forget();
    PushNotification();
}

// ---- probabilities ----

namespace {

// Returns the rewards of the rows, the rarest last. Equal rewards of several rows become one; `merge`
// calculates its rate from theirs.
std::vector<RateItem> ToRates(const std::vector<CartRewardItemConfig>& rows,
                              float CartRewardItemConfig::* rate, float (*merge)(float, float)) {
    std::vector<RateItem> items;
    for (const CartRewardItemConfig& row : rows) {
        ResourceRarity rarity = row.resourceRarity;
        if (rarity == ResourceRarity::none) {
            rarity = ResourceService::GetRarity(row.resourceType, row.resourceId);
        }
        auto same = std::ranges::find_if(items, [&](const RateItem& item) {
            return item.Type == row.resourceType && item.Id == row.resourceId && item.Rarity == rarity;
        });
        if (same == items.end()) {
            items.insert(std::ranges::upper_bound(items, rarity, {}, &RateItem::Rarity),
                         {row.resourceType, row.resourceId, rarity, row.*rate});
        } else {
            same->Rate = merge(same->Rate, row.*rate);
        }
    }
    return items;
}

}

std::vector<RateItem> LuckyCartService::GetSpawnRates() {
    return ToRates(Config().cartRewardItemConfig, &CartRewardItemConfig::spawnRate,
                   [](float one, float other) { return one + other; });
}

std::vector<RateItem> LuckyCartService::GetObtainRates() {
    return ToRates(Config().cartRewardItemConfig, &CartRewardItemConfig::obtainRate,
                   [](float one, float other) { return std::max(one, other); });
}

// ---- pool of carts, and the badge ----

void LuckyCartService::InitCartItemsPool() {
    constexpr int count = 5;
    PoolService::Populate(PoolType::LUCKY_CART, std::string(PathConstants::LUCKY_CART_ITEM), count);
}

void LuckyCartService::ClearPoolItems() {
    PoolService::Clear(PoolType::LUCKY_CART, std::string(PathConstants::LUCKY_CART_ITEM));
}

void LuckyCartService::PushNotification() {
    NotificationService::PushNotification(NotificationType::LUCKY_CART);
}
