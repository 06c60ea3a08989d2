#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// Shows a reward for a moment, without a window.
struct ShowToastRewardMessage {
    ::ResourceItem ResourceItem;
};

// A card that pops up, stays for a moment, and rises away.
class ShortItemReward : public Component {
public:
    float timeShow = 1;
    float timeFadeIn = 0.25f;
    float timeFadeOut = 1;
    float endValueY = 300;
    Part<ItemReward> itemReward;

    void InitData(ResourceItem item);
    void Bind() override { _canvasGroup = GetObject().Find<DrawGroup>(); }

    FIELDS(timeShow, timeFadeIn, timeFadeOut, endValueY, itemReward)

private:
    DrawGroup* _canvasGroup = nullptr;
};

// Lies over everything for the whole game. Every reward gets its card at once, even over another one.
class ActivityToastShortReward : public ActivityView {
public:
    Part<ShortItemReward> card;  // the hidden one that the others are copies of

    Task<> Initialize(const Args& args) override;
    void ShowReward(const ResourceItem& item);

    FIELDS(card)

private:
    WidgetList<ShortItemReward> _cards;
};
