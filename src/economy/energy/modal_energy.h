#pragma once
#include "economy/energy/energy_service.h"
#include "ui/navigation/window_view.h"
#include "ui/text_field.h"
#include "windows/buttons/spend_button_ui.h"

// One way to get energy: the amount, the claims that are left today, and the button.
class EnergyGroupUI : public Component {
public:
    EnergyClaimType claimType = EnergyClaimType::daily;
    Part<Label> amountTxt;
    Part<Label> claimsLeftTxt;
    Part<BaseButtonUI> claimBtn;

    void Initialize();

    FIELDS(claimType, amountTxt, claimsLeftTxt, claimBtn)

protected:
    virtual void Refresh();
    static bool CanClaim(EnergyClaimType type) { return PlayerService::EnergyService().CanClaimEnergy(type); }
};

// Energy for gems. The price rises with each claim of the day.
class EnergyGemGroupUI : public EnergyGroupUI {
public:
    void Created() override;

protected:
    void Refresh() override;
};

// The window for energy. Shows the ways to claim it, and how it refills.
class ModalEnergy : public ModalView {
public:
    std::vector<Part<EnergyGroupUI>> groups;
    Part<Label> capTxt;
    Part<Label> speedTxt;

    Task<> Initialize(const Args& args) override;

    FIELDS(groups, capTxt, speedTxt)
};

// The time to the next unit, while the energy refills.
class EnergyCooldownUI : public Component {
public:
    Part<Label> timeTxt;

    void Bind() override;
    void Created() override;

    FIELDS(timeTxt)
};

// Developer tool: skips some seconds of the refill.
class CheatTimeEnergyOffline : public Component {
public:
    Part<TextField> secondsField;
    Part<Button> skipBtn;

    void Created() override;

    FIELDS(secondsField, skipBtn)
};
