#pragma once
#include "economy/rewards/item_reward.h"
#include "lobby/funding/funding_service.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/sheets/sheet_menu_bar_controller.h"

// One of the two rewards of a level.
class FundingItem : public Component {
public:
    Part<ItemReward> itemReward;
    Part<Object> notiObj;  // shown while the reward can be claimed
    Part<Object> lockObj;
    Part<Object> tickObj;

    void SetData(FundingType type, const FundingConfigCsv& row, bool isPaid, std::function<void()> onClaim);

    FIELDS(itemReward, notiObj, lockObj, tickObj)
};

// The row of a level: two rewards, and between them a piece of the progress bar.
class FundingRowUI : public Component {
public:
    Part<FundingItem> fundingItemFree, fundingItemPaid;
    Part<Label> levelTxt;
    Part<Object> fader;  // darkens a level that is not passed yet
    Part<UiRect> fillImg;

    void SetData(FundingType type, const FundingConfigCsv& row,
                 const std::function<void(bool isPaid)>& onClaim);

    FIELDS(fundingItemFree, fundingItemPaid, levelTxt, fader, fillImg)
};

// The page of a fund: its price and its ladder of rewards.
class SheetFundingUI : public SheetView, public ListViewDelegate {
public:
    FundingType _fundingType = FundingType::campaign;
    Part<BaseButtonUI> purchaseBtn;
    Part<Object> activeObj;  // replaces `purchaseBtn` once the fund is bought
    Part<Label> totalRewardTxt;
    Part<ListView> scroller;

    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;

    int GetNumberOfCells() const override { return static_cast<int>(Rows().size()); }
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(_fundingType, purchaseBtn, activeObj, totalRewardTxt, scroller)

private:
    const TableRows<FundingConfigCsv>& Rows() const;
    void ShowData();
    void Claim(int level, bool isPaid);
    void JumpToClaimableReward(float seconds) const;
};

// Has a tab for each unlocked fund that still has unclaimed rewards.
class SheetFundingBarController : public SheetMenuBarController {
public:
    void Initialize() override;

    static SheetType SheetOf(FundingType type);
};

class ModalFundingUI : public ModalView {
public:
    Part<SheetFundingBarController> sheetMenuBarController;

    Task<> Initialize(const Args& args) override;

    FIELDS(sheetMenuBarController)
};
