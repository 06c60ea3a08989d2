#pragma once
#include "economy/rewards/special_reward.h"
#include "ui/list_view.h"

// One row of a long list of rewards.
class RewardRowItem : public Component {
public:
    std::vector<Part<SpecialReward>> specialRewards;

    void SetupShowAnim();  // nothing is to be seen yet
    // The rewards of this row; there may be fewer than places.
    void InitRow(std::vector<ResourceItem> rewards);
    Task<> InitRowWithAnim(std::vector<ResourceItem> rewards);  // one a frame

    FIELDS(specialRewards)

private:
    int _setup = 0;  // the list may use the row for others while it is revealed
};

// A list of any length that reveals its rewards row by row and follows them. Only the rows in view exist.
class ShowItemRewardsAnimEnhanceScroll : public Component, public ListViewDelegate {
public:
    Part<ListView> listView;  // its rows are RewardRowItems

    void ShowRewards(std::vector<ResourceItem> rewards, std::function<void()> onComplete);
    // Shows everything, and the end of the list.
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
    int _reveal = 0;        // each one ends when the next begins
    int _showingIndex = 0;  // the next row to be revealed; those before it are simply there
};
