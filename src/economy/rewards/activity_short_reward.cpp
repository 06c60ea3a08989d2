#include "economy/rewards/activity_short_reward.h"

void ShortItemReward::InitData(ResourceItem item) {
    Object& card = GetObject();
    card.SetActive(true);
    card.SetPosition({});
    card.SetScale(0);
    _canvasGroup->alpha = 1;
    itemReward->SetData(item, {});
    Sequence sequence(Life());
    sequence.Whole().SetClock(TimeKind::Real);
    sequence.Append(TweenScale(card, {1, 1}, timeFadeIn));
    sequence.AppendInterval(timeShow);
    sequence.Append(TweenMoveY(card, endValueY, timeFadeOut));
    sequence.Join(
        TweenValue(Life(), 1.0f, 0.0f, timeFadeOut, [this](float alpha) { _canvasGroup->alpha = alpha; }));
    sequence.AppendCallback([&card] { card.SetActive(false); });
}

Task<> ActivityToastShortReward::Initialize(const Args&) {
    WorldMessenger::Listen<ShowToastRewardMessage>(
        *this, [this](const ShowToastRewardMessage& message) { ShowReward(message.ResourceItem); });
    co_return;
}

void ActivityToastShortReward::ShowReward(const ResourceItem& item) {
    _cards.Lend(*card, GetObject()).InitData(item);
}
