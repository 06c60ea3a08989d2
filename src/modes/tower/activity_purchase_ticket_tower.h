#pragma once
#include "modes/tower/tower_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Sells tickets for the tower, for gems or for a video.
class ActivityPurchaseTicketTower : public ActivityView {
public:
    Part<Label> txtValueTicket, txtPrice, txtPurchase, txtTicketContent, txtAd;
    Part<BaseButtonUI> btnPurchase, btnAdd, btnSub, btnAd;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(txtValueTicket, txtPrice, txtPurchase, txtTicketContent, txtAd, btnPurchase, btnAdd, btnSub, btnAd)

private:
    void UpdateTicketInfo();
    void ChangeValue(int by);
    void OnPurchaseClick();
    void OnWatchAdClicked();
    void ReloadButtonAd();

    TowerService& _towerService = PlayerService::TowerService();
    int _ticketValue = 1;  // number of tickets to buy
};

// The time until the next ticket, hidden when the tickets are full.
class TowerCooldownUI : public Component {
public:
    Part<Label> cooldownTxt;

    void Bind() override { cooldownTxt->GetObject().SetActive(false); }
    void Created() override;

    FIELDS(cooldownTxt)
};
