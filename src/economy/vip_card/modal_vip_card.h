#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "economy/vip_card/vip_card_service.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// A benefit of a card.
class BenefitCardUI : public Component {
public:
    Part<Label> contentBenefit;

    void FillData(const std::string& text) const { contentBenefit->SetText(text); }

    FIELDS(contentBenefit)
};

class VipCardUI : public Component {
public:
    VipCardType _type = VipCardType::monthly;
    Part<BenefitCardUI> benefitsVipCard;  // hidden; the lines are its copies
    Part<Object> benefitsHolder;
    Part<TimeRemainUI> txtTimeRemaining;
    Part<ShowItemRewards> rewardsBuy, rewardsDaily;
    Part<BaseButtonUI> btnBuyVipCard, btnClaimDaily, btnRenew;

    // Hides the card if it is neither sold nor owned.
    void FillData();
    void ReloadData();

    FIELDS(_type, benefitsVipCard, benefitsHolder, txtTimeRemaining, rewardsBuy, rewardsDaily, btnBuyVipCard,
           btnClaimDaily, btnRenew)

private:
    void BindButtons();
    void OnClickedClaimDaily();

    WidgetList<BenefitCardUI> _benefits;
};

class ModalVipCard : public ModalView {
public:
    Part<ShowItemRewards> rewardFreeDaily;
    Part<BaseButtonUI> btnClaimDailyRewardFree;
    std::vector<Part<VipCardUI>> cards;

    Task<> Initialize(const Args& args) override;

    FIELDS(rewardFreeDaily, btnClaimDailyRewardFree, cards)

private:
    void ReloadData() const;
};
