#pragma once
#include "lobby/funding/funding_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// The card of a fund. It shows the player's progress, and whether the fund is bought.
class FundingLobbyItemUI : public Component {
public:
    FundingType _fundingType = FundingType::campaign;
    Part<BaseButtonUI> btn;
    Part<Label> progressTxt;
    Part<Object> activeObj, inactiveObj;

    void Created() override;
    // Hides the card while the fund is locked, and after all its rewards are claimed.
    void ShowData() const;

    FIELDS(_fundingType, btn, progressTxt, activeObj, inactiveObj)

private:
    std::string GetProgressText() const;
};

// Shows a card for each unlocked fund.
class ModalFundingLobbyUI : public ModalView {
public:
    std::vector<Part<FundingLobbyItemUI>> items;

    Task<> Initialize(const Args& args) override;
    void WillPopEnter(const Args& args) override { ShowItems(); }

    FIELDS(items)

private:
    void ShowItems() const;
};
