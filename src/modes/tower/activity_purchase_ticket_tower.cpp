#include "modes/tower/activity_purchase_ticket_tower.h"

#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "windows/service/ui_service.h"

namespace {
ResourceItem Tickets(int count) { return {ResourceType::money, ToNumber(MoneyType::tower_ticket), count}; }
}

Task<> ActivityPurchaseTicketTower::Initialize(const Args&) {
    btnPurchase->onClick.Listen(*this, [this] { OnPurchaseClick(); });
    btnAdd->onClick.Listen(*this, [this] { ChangeValue(1); });
    btnSub->onClick.Listen(*this, [this] { ChangeValue(-1); });
    btnAd->onClick.Listen(*this, [this] { OnWatchAdClicked(); });
    UpdateTicketInfo();
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::tower_ticket) ReloadButtonAd();
    });
    // TowerService handles this message first, and resets the daily limits.
    WorldMessenger::Listen<NewDayMessage>(*this, &ActivityPurchaseTicketTower::UpdateTicketInfo);
    co_return;
}

bool ActivityPurchaseTicketTower::GoBack() {
    UIService::HideActivity(ActivityType::activity_purchase_ticket_tower).Forget();
    return true;
}

// ---- for gems ----

void ActivityPurchaseTicketTower::ChangeValue(int by) {
    _ticketValue += by;
    UpdateTicketInfo();
}

void ActivityPurchaseTicketTower::UpdateTicketInfo() {
    int most = _towerService.GetMaxTicketToBuy();
    _ticketValue = std::clamp(_ticketValue, 1, std::max(most, 1));
    txtValueTicket->SetText(std::to_string(_ticketValue));
    txtPrice->SetText(std::to_string(_towerService.GetTicketPrice(_ticketValue)));
    txtPurchase->SetText(Localized("purchase_ticket", _ticketValue));
    txtTicketContent->SetText(fmt::format("{} x{}", Localized("money_tower_ticket"), _ticketValue));
    btnPurchase->SetSprite(_towerService.CanBuyTicketByGem());
    btnAdd->SetInteractable(_ticketValue < most);
    btnSub->SetInteractable(_ticketValue > 1);
    ReloadButtonAd();
}

void ActivityPurchaseTicketTower::OnPurchaseClick() {
    if (!_towerService.BuyTicketByGem(_ticketValue)) return;
    UIService::ShowReward(Tickets(_ticketValue));
    UIService::HideActivity(ActivityType::activity_purchase_ticket_tower, false).Forget();
}

// ---- for a video ----

void ActivityPurchaseTicketTower::ReloadButtonAd() {
    btnAd->SetInteractable(_towerService.CanWatchAdGetTicket());
    txtAd->SetText(_towerService.GetTextAdTicket());
}

void ActivityPurchaseTicketTower::OnWatchAdClicked() {
    btnAd->SetInteractable(false, false);
    _towerService.AddTicketByAd([window = Handle(this)](bool isAdded) {
        if (isAdded) UIService::ShowReward(Tickets(1));
        if (window) window->ReloadButtonAd();
    });
}

// ---- the countdown ----

void TowerCooldownUI::Created() {
    WorldMessenger::Listen<TicketTowerCoolDownMessage>(*this, [this](const auto& message) {
        cooldownTxt->GetObject().SetActive(true);
        cooldownTxt->SetText(TimeExtension::ToStringForDisplay(message.timeRemain, false, false));
    });
    WorldMessenger::Listen<TicketFullMessage>(*this, [this] { cooldownTxt->GetObject().SetActive(false); });
}
