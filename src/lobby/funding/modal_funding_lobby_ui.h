#pragma once
#include "lobby/funding/funding_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// The card of a fund: how far the player has come, and whether he has bought it.
class FundingLobbyItemUI : public Component {
public:
    FundingType _fundingType = FundingType::campaign;
    Part<BaseButtonUI> btn;
    Part<Label> progressTxt;
    Part<Object> activeObj, inactiveObj;

    void Created() override;
    // Hidden while the fund is locked, and when nothing is left to take.
    void ShowData() const;

    FIELDS(_fundingType, btn, progressTxt, activeObj, inactiveObj)

private:
    std::string GetProgressText() const;
};

// The funds that are open.
class ModalFundingLobbyUI : public ModalView {
public:
    std::vector<Part<FundingLobbyItemUI>> items;

    Task<> Initialize(const Args& args) override;
    void WillPopEnter(const Args& args) override { ShowItems(); }

    FIELDS(items)

private:
    void ShowItems() const;
};
