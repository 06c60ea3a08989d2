#include "lobby/funding/modal_funding_ui.h"

#include "core/text/localize_service.h"
#include "economy/store/iap_service.h"
#include "windows/service/ui_service.h"

// ---- a level ----

void FundingItem::SetData(FundingType type, const FundingConfigCsv& row, bool isPaid,
                          std::function<void()> onClaim) {
    const FundingService& funds = PlayerService::FundingService();
    bool canClaim = funds.CanClaimReward(type, row.campaignLevel, isPaid);
    bool isClaimed = funds.IsRewardClaimed(type, row.campaignLevel, isPaid);
    ResourceItem item = row.GetReward(isPaid).ToItem();
    itemReward->SetData(item, {.onClick = canClaim ? std::move(onClaim) : nullptr});
    notiObj->SetActive(canClaim);
    tickObj->SetActive(isClaimed);
    lockObj->SetActive(!canClaim && !isClaimed);
}

void FundingRowUI::SetData(FundingType type, const FundingConfigCsv& row,
                           const std::function<void(bool isPaid)>& onClaim) {
    constexpr float step = 5;  // levels from row to row; the level number stands in the middle of its row
    int passed = FundingService::GetLevelPassed(type);
    levelTxt->SetText(Localized("lv_x", row.campaignLevel));
    fader->SetActive(row.campaignLevel > passed);
    float reached = static_cast<float>(passed - row.campaignLevel) / step + 0.5f;
    fillImg->GetObject().SetActive(reached > 0);
    fillImg->anchorMin.y = 1 - std::clamp(reached, 0.0f, 1.0f);
    fundingItemFree->SetData(type, row, false, [onClaim] { onClaim(false); });
    fundingItemPaid->SetData(type, row, true, [onClaim] { onClaim(true); });
}

// ---- a fund ----

Task<> SheetFundingUI::Initialize(const Args&) {
    const FundingService& funds = PlayerService::FundingService();
    const std::string& product = funds.GetConfig(_fundingType).gameProductId;
    purchaseBtn->SetButtonName(IAPHelper::GetPrice(product));
    purchaseBtn->onClick.Listen(*this, [product] { Single<IAPService>().Purchase(product); });
    totalRewardTxt->SetText(std::to_string(funds.GetTotalReward(_fundingType)));
    scroller->SetDelegate(*this);
    ShowData();
    WorldMessenger::Listen<PackFundingPurchasedMessage>(*this,
                                                        [this](const PackFundingPurchasedMessage& message) {
                                                            if (message.Type == _fundingType) ShowData();
                                                        });
    co_return;
}

void SheetFundingUI::WillEnter(const Args&) { ShowData(); }

void SheetFundingUI::ShowData() {
    bool isPurchased = PlayerService::FundingService().IsPackPurchased(_fundingType);
    purchaseBtn->GetObject().SetActive(!isPurchased);
    activeObj->SetActive(isPurchased);
    scroller->Reload(scroller->ScrollPosition());
    JumpToClaimableReward(0);
}

const TableRows<FundingConfigCsv>& SheetFundingUI::Rows() const {
    return PlayerService::FundingService().GetConfig(_fundingType).fundingConfig;
}

void SheetFundingUI::GetCellView(Object& row, int dataIndex) {
    const FundingConfigCsv& level = *(Rows().begin() + dataIndex);
    row.Find<FundingRowUI>()->SetData(
        _fundingType, level, [this, number = level.campaignLevel](bool isPaid) { Claim(number, isPaid); });
}

void SheetFundingUI::Claim(int level, bool isPaid) {
    constexpr float seconds = 0.5f;
    UIService::ShowRewards(PlayerService::FundingService().ClaimReward(_fundingType, level, isPaid)).Forget();
    scroller->Reload(scroller->ScrollPosition());
    JumpToClaimableReward(seconds);
}

void SheetFundingUI::JumpToClaimableReward(float seconds) const {
    int level = PlayerService::FundingService().GetClaimableRewardId(_fundingType);
    auto row = std::ranges::find(Rows(), level, &FundingConfigCsv::campaignLevel);
    if (row == Rows().end()) return;
    scroller->JumpToDataIndex(static_cast<int>(row - Rows().begin()), seconds).SetEase(Ease::out_quad);
}

// ---- all funds ----

SheetType SheetFundingBarController::SheetOf(FundingType type) {
    constexpr std::array sheets = {SheetType::sheet_funding_campaign, SheetType::sheet_funding_relic,
                                   SheetType::sheet_funding_trait};
    return sheets[static_cast<size_t>(type)];
}

void SheetFundingBarController::Initialize() {
    SheetMenuBarController::Initialize();
    const FundingService& funds = PlayerService::FundingService();
    for (FundingType type : FundingService::FUNDS) {
        bool isShown = FundingService::IsUnlocked(type) && !funds.IsFundingClaimAll(type);
        FindSheetButton(buttons, SheetOf(type))->GetObject().SetActive(isShown);
    }
}

Task<> ModalFundingUI::Initialize(const Args& args) {
    auto [type] = args.Read<FundingType>();
    sheetMenuBarController->Initialize();
    co_await sheetMenuBarController->GoToSheet(SheetFundingBarController::SheetOf(type));
}
