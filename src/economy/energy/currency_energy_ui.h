#pragma once
#include "economy/money/currency_ui.h"

// The energy, and the amount up to which it refills by itself.
class CurrencyEnergyUI : public CurrencyUI {
protected:
    void Initialize() override;
    std::string TextOf(int amount) const override;
};
