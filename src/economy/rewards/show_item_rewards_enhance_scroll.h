#pragma once
#include "economy/rewards/special_reward.h"
#include "ui/list_view.h"

// One row of a long list of rewards.
class RewardRowItem : public Component {
public:
    std::vector<Part<SpecialReward>> specialRewards;

    void SetupShowAnim();  // hides all rewards of the row
    // Shows the rewards of this row. There can be fewer than places.
    void InitRow(std::vector<ResourceItem> rewards);
    Task<> InitRowWithAnim(std::vector<ResourceItem> rewards);  // one in each frame

    FIELDS(specialRewards)

private:
    int _setup = 0;  // changes when the list uses the row for other rewards
};

// A list of any length. Its rewards appear row by row, and the list scrolls with them. Only the visible rows
// exist.
class ShowItemRewardsAnimEnhanceScroll : public Component, public ListViewDelegate {
public:
    Part<ListView> listView;  // its rows are RewardRowItems

    void ShowRewards(std::vector<ResourceItem> rewards, std::function<void()> onComplete);
    // Shows all rewards and scrolls to the end.
    void Skip();
    void OnShowComplete();
    int NumberOfRow() const;

    int GetNumberOfCells() const override { return NumberOfRow(); }
    void GetCellView(Object& row, int dataIndex) override;

    void Bind() override { listView->SetDelegate(*this); }
    void Disabled() override { ++_reveal; }

    FIELDS(listView)

private:
    Task<> PlayAnim();
    int ItemsPerRow() const;
    std::vector<ResourceItem> RewardsOf(int row) const;

    std::vector<ResourceItem> _rewards;
    std::function<void()> _onComplete;
    int _reveal = 0;        // number of the last call; earlier calls end
    int _showingIndex = 0;  // the next row to appear; the rows before it are complete
};
