#pragma once
#include "economy/rewards/item_reward.h"
#include "economy/rewards/reward_state.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// A reward on the bar, at the score that it needs. A tap claims it or shows what it is.
class QuestRewardBonusUI : public Component {
public:
    Part<BaseButtonUI> btnClaimReward;
    Part<Label> requiredText;                // the score that it needs
    std::vector<Part<Object>> claimableObj;  // shown only in this state
    std::vector<Part<Object>> claimedObj;
    OptionalPart<SpriteView> chest;  // looks more precious at higher scores
    OptionalPart<ItemReward> itemReward;

    void Created() override;
    void FillData(const ResourceItem& resourceItem, int score, size_t placesAbove);
    void ReloadUI(RewardState rewardState);

    Event<> onClaimReward;

    FIELDS(btnClaimReward, requiredText, claimableObj, claimedObj, chest, itemReward)

private:
    ResourceItem _resourceItem;
    RewardState _state = RewardState::NOT_AVAILABLE;
    std::string _chestName;
};

// The data of a BonusQuestRewardUI. `place` is the index of a reward; the lowest score comes first.
struct ScoreRewards {
    std::vector<std::pair<int, ResourceItem>> rewards;
    std::function<int()> GetCurrentScore;
    std::function<RewardState(size_t place)> GetRewardState;
    std::function<std::vector<ResourceItem>(size_t place)> ClaimReward;  // returns the granted rewards
};

// A bar for a score, with rewards along it.
class BonusQuestRewardUI : public Component {
public:
    Part<Label> scoreText;
    Part<ProgressBar> process;        // reaches a little beyond the last reward
    Part<QuestRewardBonusUI> reward;  // hidden template for the rewards
    Part<Object> container;
    OptionalPart<BaseButtonUI> claimAllBtn;

    void Created() override;
    void InitData(ScoreRewards data);
    // Moves the bar and the number to the current score.
    void OnUpdateScore(bool isAnimated = true);

    Event<> onClaimAllRewards;

    FIELDS(scoreText, process, reward, container, claimAllBtn)

private:
    void ShowStates() const;
    void OnClaimReward(size_t place);

    ScoreRewards _data;
    WidgetList<QuestRewardBonusUI> _rewards;
    int _shownScore = 0;
    Tween _count;
};
