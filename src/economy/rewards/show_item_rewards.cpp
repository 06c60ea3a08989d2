#include "economy/rewards/show_item_rewards.h"

#include "windows/behaviours/scroll_rect_extension.h"

void ShowItemRewards::ShowData(const std::vector<ResourceItemCsv>& items) {
    _itemRewards.Fill(items, *itemReward, *parent,
                      [](ItemReward& cell, const ResourceItemCsv& item) { cell.SetData(item); });
}

void ShowItemRewards::ShowData(std::vector<ResourceItem>& items, bool isClaimed, bool subFlyReward) {
    _itemRewards.Fill(items, *itemReward, *parent, [&](ItemReward& cell, ResourceItem& item) {
        cell.SetData(item, {.claimed = isClaimed, .subFlyReward = subFlyReward});
    });
}

void ShowItemRewardsAnim::ShowRewards(std::vector<ResourceItem> rewards, std::function<void()> callBack) {
    _isSkip = false;
    Reveal(std::move(rewards), std::move(callBack)).Forget();
}

Task<> ShowItemRewardsAnim::Reveal(std::vector<ResourceItem> rewards, std::function<void()> callBack) {
    constexpr double delayShowStart = 0.35, delayShowItem = 0.0075, delayShowFinish = 0.3;
    int reveal = ++_reveal;
    std::vector<SpecialReward*> cards = _itemRewards.Show(rewards.size(), *itemReward, *parent);
    auto scrollTo = [&](SpecialReward* card) {
        if (scrollRect) ScrollRectExtension::ScrollTo(*scrollRect, card, cards, 1, false);
    };
    for (size_t index = 0; index < cards.size(); ++index) {
        cards[index]->Setup(false);
        // Before the wait: if the window closes during it, the rewards must still fly to their counters.
        cards[index]->SetData(rewards[index]);
    }
    co_await RealSeconds(delayShowStart, Life());
    if (reveal != _reveal) co_return;
    for (SpecialReward* card : cards) {
        if (!_isSkip) co_await RealSeconds(delayShowItem, Life());
        if (reveal != _reveal) co_return;
        card->PlayAnim(_isSkip);
        if (!_isSkip || card == cards.back()) scrollTo(card);
    }
    co_await RealSeconds(delayShowFinish, Life());
    if (reveal == _reveal && callBack) callBack();
}

void ShowItemRewardsAnim::HideCovers() const {
    for (SpecialReward* card : _itemRewards.All()) card->HideCover();
}
