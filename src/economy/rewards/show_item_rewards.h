#pragma once
#include "economy/rewards/special_reward.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// A list of rewards, one cell for each.
class ShowItemRewards : public Component {
public:
    Part<ItemReward> itemReward;  // the hidden cell that the others are copies of
    Part<Object> parent;

    void ShowData(const std::vector<ResourceItemCsv>& items);
    void ShowData(std::vector<ResourceItem>& items, bool isClaimed, bool subFlyReward);

    FIELDS(itemReward, parent)

private:
    WidgetList<ItemReward> _itemRewards;
};

// Rewards that are revealed one after the other, also while the battle below is held.
class ShowItemRewardsAnim : public Component {
public:
    Part<SpecialReward> itemReward;  // the hidden one that the others are copies of
    Part<Object> parent;
    OptionalPart<ScrollView> scrollRect;  // follows the reveal

    // Begins anew when a reveal is going on.
    void ShowRewards(std::vector<ResourceItem> rewards, std::function<void()> callBack);
    void Skip() { _isSkip = true; }
    void HideCovers() const;

    void Disabled() override { ++_reveal; }

    FIELDS(itemReward, parent, scrollRect)

private:
    Task<> Reveal(std::vector<ResourceItem> rewards, std::function<void()> callBack);

    WidgetList<SpecialReward> _itemRewards;
    int _reveal = 0;  // each one ends when the next begins
    bool _isSkip = false;
};
