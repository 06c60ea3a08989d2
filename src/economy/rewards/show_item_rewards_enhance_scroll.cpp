#include "economy/rewards/show_item_rewards_enhance_scroll.h"

#include "windows/behaviours/scroll_rect_extension.h"

void RewardRowItem::SetupShowAnim() {
    ++_setup;
    for (auto& card : specialRewards) card->Setup(false);
}

void RewardRowItem::InitRow(std::vector<ResourceItem> rewards) {
    for (size_t index = 0; index < rewards.size(); ++index) {
        specialRewards[index]->SetData(rewards[index]);
        specialRewards[index]->PlayAnim(true);
    }
}

Task<> RewardRowItem::InitRowWithAnim(std::vector<ResourceItem> rewards) {
    int setup = _setup;
    for (size_t index = 0; index < rewards.size() && setup == _setup; ++index) {
        specialRewards[index]->SetData(rewards[index]);
        specialRewards[index]->PlayAnim(false);
        co_await NextFrame(Life());
    }
}

int ShowItemRewardsAnimEnhanceScroll::ItemsPerRow() const {
    return static_cast<int>(listView->row->Find<RewardRowItem>()->specialRewards.size());
}

int ShowItemRewardsAnimEnhanceScroll::NumberOfRow() const {
    return (static_cast<int>(_rewards.size()) - 1) / ItemsPerRow() + 1;
}

std::vector<ResourceItem> ShowItemRewardsAnimEnhanceScroll::RewardsOf(int row) const {
    auto first = _rewards.begin() + row * ItemsPerRow();
    return {first, first + std::min<std::ptrdiff_t>(ItemsPerRow(), _rewards.end() - first)};
}

void ShowItemRewardsAnimEnhanceScroll::ShowRewards(std::vector<ResourceItem> rewards,
                                                   std::function<void()> onComplete) {
    _rewards = std::move(rewards);
    _onComplete = std::move(onComplete);
    _showingIndex = 0;
    listView->Reload();
    listView->canScroll = false;
    PlayAnim().Forget();
}

void ShowItemRewardsAnimEnhanceScroll::GetCellView(Object& row, int dataIndex) {
    auto* item = row.Find<RewardRowItem>();
    item->SetupShowAnim();
    if (dataIndex < _showingIndex) item->InitRow(RewardsOf(dataIndex));
}

Task<> ShowItemRewardsAnimEnhanceScroll::PlayAnim() {
    constexpr double delayShowStart = 0.3, delayShowFinish = 0.3;
    constexpr int rowsAbove = 2;
    int reveal = ++_reveal;
    co_await RealSeconds(delayShowStart, Life());
    if (reveal != _reveal) co_return;
    listView->canScroll = true;
    while (_showingIndex < NumberOfRow()) {
        std::optional<Tween> scrolling =
            ScrollRectExtension::ScrollTo(*listView, _showingIndex - rowsAbove, true);
        while (!listView->FindRow(_showingIndex) && scrolling->IsRunning()) {
            co_await NextFrame(Life());
            if (reveal != _reveal) co_return;
        }
        int index = _showingIndex++;
        // The player may have scrolled away from it.
        Object* row = listView->FindRow(index);
        if (row) co_await row->Find<RewardRowItem>()->InitRowWithAnim(RewardsOf(index));
        if (reveal != _reveal) co_return;
    }
    co_await RealSeconds(delayShowFinish, Life());
    if (reveal == _reveal) OnShowComplete();
}

void ShowItemRewardsAnimEnhanceScroll::OnShowComplete() {
    ++_reveal;
    _showingIndex = NumberOfRow();
    listView->canScroll = true;
    if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
}

void ShowItemRewardsAnimEnhanceScroll::Skip() {
    OnShowComplete();
    constexpr float end = 1;
    listView->Reload(end);
}
