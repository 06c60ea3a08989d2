#include "lobby/funding/modal_funding_lobby_ui.h"

#include "windows/service/ui_service.h"

void FundingLobbyItemUI::Created() {
    btn->onClick.Listen(
        *this, [this] { UIService::OpenModalAsync(ModalType::modal_funding, Args(_fundingType)).Forget(); });
}

void FundingLobbyItemUI::ShowData() const {
    const FundingService& funds = PlayerService::FundingService();
    GetObject().SetActive(FundingService::IsUnlocked(_fundingType) && !funds.IsFundingClaimAll(_fundingType));
    progressTxt->SetText(GetProgressText());
    activeObj->SetActive(funds.IsPackPurchased(_fundingType));
    inactiveObj->SetActive(!funds.IsPackPurchased(_fundingType));
}

std::string FundingLobbyItemUI::GetProgressText() const {
    constexpr int step = 5, last = 100;
    int level = FundingService::GetLevelPassed(_fundingType);
    if (level < last) return fmt::format("{}/{}", level, level - level % step + step);
    return fmt::format("{} / {}", _fundingType == FundingType::campaign ? level : last, last);
}

Task<> ModalFundingLobbyUI::Initialize(const Args&) {
    ShowItems();
    WorldMessenger::Listen<PackFundingPurchasedMessage>(*this, [this] { ShowItems(); });
    co_return;
}

void ModalFundingLobbyUI::ShowItems() const {
    for (const auto& item : items) item->ShowData();
}
