#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// Shows a reward for a moment, without a window.
struct ShowToastRewardMessage {
    ::ResourceItem ResourceItem;
};

// A card that pops up, stays for a moment, and rises while it fades out.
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

// A layer above all windows, for the whole game. Each reward gets its card at once, even above another card.
class ActivityToastShortReward : public ActivityView {
public:
    Part<ShortItemReward> card;  // hidden; the cards are its copies

    Task<> Initialize(const Args& args) override;
    void ShowReward(const ResourceItem& item);

    FIELDS(card)

private:
    WidgetList<ShortItemReward> _cards;
};
