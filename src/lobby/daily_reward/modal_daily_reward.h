#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "lobby/daily_reward/daily_reward_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// The cell of one day.
class DailyRewardItem : public Component {
public:
    Part<Label> dayText;
    Part<ShowItemRewards> showItemRewards;
    Part<Object> normalState, claimedState, claimableState;
    Part<Object> fxObj;  // glow around a gift that can be taken
    Part<BaseButtonUI> claimBtn;

    void SetData(const DailyRewardCsv& day, RewardState state) const;

    FIELDS(dayText, showItemRewards, normalState, claimedState, claimableState, fxObj, claimBtn)
};

class ModalDailyReward : public ModalView {
public:
    std::vector<Part<DailyRewardItem>> dailyRewardItems;

    Task<> Initialize(const Args& args) override;

    FIELDS(dailyRewardItems)

private:
    void ShowData() const;
};
