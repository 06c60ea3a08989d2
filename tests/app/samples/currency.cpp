#include "economy/energy/energy_service.h"
#include "economy/money/currency_ui.h"
#include "economy/rewards/resource_service.h"
#include "tests/app/window_samples.h"
#include "tests/stat_effect.h"
#include "windows/service/ui_service.h"
#include "words/money_drop_message.h"

namespace {

// Fills the top bar with everything that it can show, in its longest numbers.
void FillTopBar() {
    GiveEffects({StatEffect(StatType::attack, 82)});
    MoneyService& money = PlayerService::MoneyService();
    money.AddMoney(MoneyType::gem, 1250, true);
    money.AddMoney(MoneyType::death_coin, 999'990, true);
    PlayerService::EnergyService().SpendEnergyOtherSource(6, SpendSource::cheat, "");
    Object* topBar = Single<Scene>().Root().FindObject("top_bar");
    if (topBar) topBar->FindObject("gem")->Find<CurrencyUI>()->ReInit(MoneyType::gem);
}

void FlyFeature() { WorldMessenger::Pub(ForceShowFeatureFlyMessage{.featureType = FeatureType::gear}); }

// Drops coins as a battle does that closes after two seconds.
Task<> DropCoins() {
    constexpr double battle = 2;
    co_await UIService::OpenActivity(ActivityType::activity_gold_drop, {}, {.playAnimation = false});
    co_await NextFrame();
    for (MoneyType type : {MoneyType::gold, MoneyType::gem, MoneyType::death_coin}) {
        WorldMessenger::Pub(MoneyDropMessage{type, 100, {540, 960}, 5, 5});
    }
    co_await Seconds(battle);
    co_await UIService::HideActivity(ActivityType::activity_gold_drop, false);
}

const AddSamples currency({
    {"top_bar", FillTopBar, 2.5},
    {"activity_reward_fly", FlyFeature, 0.4},
    {"activity_gold_drop", [] { DropCoins().Forget(); }, 0.6},
});

}
