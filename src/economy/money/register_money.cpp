#include "economy/money/activity_gold_drop.h"
#include "economy/money/currency_ui.h"
#include "economy/money/modal_not_enough_resource.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "player/tracking/firebase_tracker.h"
#include "words/feature_calls.h"

namespace {

// Returns the balances for analytics.
std::optional<FirebaseTracker::Properties> DescribeBalances() {
    auto money = Single<PlayerSaveLoadService>()[MoneyCollection].GetSnapshot();
    if (!money) return std::nullopt;
    auto balance = [&](MoneyType type) { return std::to_string(money->GetMoney(type)); };
    return FirebaseTracker::Properties{{UserProperty::REMAINING_DEATH_COIN, balance(MoneyType::death_coin)},
                                       {UserProperty::REMAINING_GEM, balance(MoneyType::gem)},
                                       {UserProperty::REMAINING_ENERGY, balance(MoneyType::energy)}};
}

}

void RegisterMoney() {
    Single<Tables>().Register<GemExchangeConfigData>();
    PlayerSaveLoadService::Join(MoneyCollection);
    PlayerService::Join("MoneyService", PlayerServiceSteps::Of<MoneyService>());
    FirebaseTracker::JoinProperties(DescribeBalances);
    FeatureCalls& calls = Single<FeatureCalls>();
    calls.GetMoney = [](MoneyType type) { return PlayerService::MoneyService().GetMoney(type); };
    calls.AddMoney = [](MoneyType type, int value) {
        PlayerService::MoneyService().AddMoney(type, value, true);
    };
    Single<ComponentTypes>()
        .Register<CurrencyUI, CurrencyShowMaxUI, ModalNotEnoughResource, UIActivityGoldDrop, GoldDropFly>();
}
