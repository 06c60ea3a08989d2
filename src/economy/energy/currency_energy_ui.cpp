#include "economy/energy/currency_energy_ui.h"

#include "economy/energy/energy_service.h"
#include "words/feature_calls.h"

void CurrencyEnergyUI::Initialize() {
    CurrencyUI::Initialize();
    WorldMessenger::Listen<RankUpMessage>(*this, [this] { LoadValueCurrency(); });
}

std::string CurrencyEnergyUI::TextOf(int amount) const {
    return fmt::format("{}/{}", amount, PlayerService::EnergyService().GetEnergyMax());
}
