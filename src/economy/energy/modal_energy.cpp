#include "economy/energy/modal_energy.h"

#include "core/text/localize_service.h"
#include "core/time/time_update_service.h"
#include "economy/money/money_service.h"

void EnergyGroupUI::Initialize() {
    claimBtn->onClick.Listen(*this, [this] {
        PlayerService::EnergyService().ClaimEnergy(claimType, [group = Handle<EnergyGroupUI>(this)] {
            if (group) group->Refresh();
        });
    });
    // Comes after the service, which resets the claims for the new day.
    WorldMessenger::Listen<NewDayMessage>(*this, &EnergyGroupUI::Refresh, MessageConstant::FIRST_ORDER);
    Refresh();
}

void EnergyGroupUI::Refresh() {
    const EnergyService& energy = PlayerService::EnergyService();
    amountTxt->SetText(fmt::format("+{}", energy.GetEnergyClaimConfig(claimType).energyAmount));
    claimsLeftTxt->SetText(fmt::format("{} {}", Localized(LocalizeConstant::ENERGY_DESCRIPTION),
                                       energy.GetClaimsLeft(claimType)));
    claimBtn->SetInteractable(CanClaim(claimType));
    claimBtn->SetButtonName(
        Localized(CanClaim(claimType) ? LocalizeConstant::CLAIM : LocalizeConstant::CLAIMED));
}

void EnergyGemGroupUI::Created() {
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::gem) Refresh();
    });
}

void EnergyGemGroupUI::Refresh() {
    EnergyGroupUI::Refresh();
    if (!CanClaim(claimType)) return;
    int price = PlayerService::EnergyService().GetEnergyGemCost();
    bool isEnough = PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gem, price);
    auto& spendBtn = static_cast<SpendButtonUI&>(*claimBtn);
    spendBtn.SetMoneyIcon(MoneyType::gem);
    spendBtn.SetData(std::to_string(price), isEnough, !isEnough);
}

Task<> ModalEnergy::Initialize(const Args&) {
    const EnergyService& energy = PlayerService::EnergyService();
    for (auto& group : groups) group->Initialize();
    capTxt->SetText(std::to_string(energy.GetEnergyMax()));
    speedTxt->SetText(fmt::format("1/{} {}", energy.GetEnergySpeed(), Localized(LocalizeConstant::MINUTES)));
    co_return;
}

void EnergyCooldownUI::Bind() { timeTxt->GetObject().SetActive(false); }

void EnergyCooldownUI::Created() {
    WorldMessenger::Listen<EnergyCooldownMessage>(*this, [this](const EnergyCooldownMessage& message) {
        timeTxt->GetObject().SetActive(true);
        timeTxt->SetText(TimeExtension::ToStringForDisplay(message.timeRemain, false, false));
    });
    WorldMessenger::Listen<EnergyFullMessage>(*this, [this] { timeTxt->GetObject().SetActive(false); });
}

void CheatTimeEnergyOffline::Created() {
    skipBtn->onClick.Listen(*this, [this] {
        PlayerService::EnergyService().CheatTimeEnergyOffline(CheatTime::ReadSeconds(secondsField->Text()));
    });
}
