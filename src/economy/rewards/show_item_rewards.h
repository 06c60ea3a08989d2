#pragma once
#include "economy/rewards/special_reward.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// A list of rewards, one cell for each.
class ShowItemRewards : public Component {
public:
    Part<ItemReward> itemReward;  // hidden; the cells are its copies
    Part<Object> parent;

    void ShowData(const std::vector<ResourceItemCsv>& items);
    void ShowData(std::vector<ResourceItem>& items, bool isClaimed, bool subFlyReward);

    FIELDS(itemReward, parent)

private:
    WidgetList<ItemReward> _itemRewards;
};

// Rewards that appear one after the other, also above a paused battle.
class ShowItemRewardsAnim : public Component {
public:
    Part<SpecialReward> itemReward;  // hidden; the cards are its copies
    Part<Object> parent;
    OptionalPart<ScrollView> scrollRect;  // follows the rewards as they appear

    // If other rewards are still appearing, it starts again.
    void ShowRewards(std::vector<ResourceItem> rewards, std::function<void()> callBack);
    void Skip() { _isSkip = true; }
    void HideCovers() const;

    void Disabled() override { ++_reveal; }

    FIELDS(itemReward, parent, scrollRect)

private:
    Task<> Reveal(std::vector<ResourceItem> rewards, std::function<void()> callBack);

    WidgetList<SpecialReward> _itemRewards;
    int _reveal = 0;  // number of the last call; earlier calls end
    bool _isSkip = false;
};
