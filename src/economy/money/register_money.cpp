#include "economy/money/currency_ui.h"
#include "economy/rewards/reward_item_ui.h"
#include "windows/service/register_windows.h"

void RegisterCurrencyWidgets() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CurrencyUI, CurrencyEnergyUI, CurrencyShowMaxUI, RewardItemUI>();
}
