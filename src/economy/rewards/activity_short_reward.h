#pragma once
#include "engine/tween.h"
#include "economy/rewards/item_reward.h"
#include "ui/navigation/window_view.h"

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

    template <class F>
    void Fields(F& f) {
        f(timeShow, "timeShow");
        f(timeFadeIn, "timeFadeIn");
        f(timeFadeOut, "timeFadeOut");
        f(endValueY, "endValueY");
        f(itemReward, "itemReward");
    }

private:
    DrawGroup* _canvasGroup = nullptr;
};

// Lies over everything for the whole game. Every reward gets its card at once, even over another one.
class ActivityToastShortReward : public ActivityView {
public:
    Part<ShortItemReward> card;  // the hidden one that the others are copies of

    Task<> Initialize(const Args& args) override;
    void ShowReward(const ResourceItem& item);

    template <class F>
    void Fields(F& f) {
        f(card, "card");
    }

private:
    std::vector<ShortItemReward*> _cards;  // hidden ones wait to be used again
};
