#include "game/windows/currency/currency_ui.h"
#include "game/windows/currency/reward_item_ui.h"
#include "game/windows/register_windows.h"

void RegisterCurrencyWidgets() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CurrencyUI, CurrencyEnergyUI, CurrencyShowMaxUI, RewardItemUI>();
}
