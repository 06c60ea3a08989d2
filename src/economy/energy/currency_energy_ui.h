#pragma once
#include "economy/money/currency_ui.h"

// The energy, with the most that refills by itself.
class CurrencyEnergyUI : public CurrencyUI {
protected:
    void Initialize() override;
    std::string TextOf(int amount) const override;
};
