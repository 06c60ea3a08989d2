#pragma once
#include "economy/rewards/item_reward.h"
#include "economy/rewards/reward_state.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// A reward at its score. A tap takes it, or shows what it is.
class QuestRewardBonusUI : public Component {
public:
    Part<BaseButtonUI> btnClaimReward;
    Part<Label> requiredText;                // the score
    std::vector<Part<Object>> claimableObj;  // show only in one state
    std::vector<Part<Object>> claimedObj;
    OptionalPart<SpriteView> chest;  // the more it asks for, the more precious it looks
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

// What a bar of scores shows. Places are those of its rewards, the lowest score first.
struct ScoreRewards {
    std::vector<std::pair<int, ResourceItem>> rewards;
    std::function<int()> GetCurrentScore;
    std::function<RewardState(size_t place)> GetRewardState;
    std::function<std::vector<ResourceItem>(size_t place)> ClaimReward;  // gives what was granted
};

// A score that fills a bar, with rewards along it.
class BonusQuestRewardUI : public Component {
public:
    Part<Label> scoreText;
    Part<ProgressBar> process;        // reaches a little beyond the last reward
    Part<QuestRewardBonusUI> reward;  // the hidden one that the others are copies of
    Part<Object> container;
    OptionalPart<BaseButtonUI> claimAllBtn;

    void Created() override;
    void InitData(ScoreRewards data);
    // The bar grows, and the number counts, to what it is now.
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
