#pragma once
#include "economy/rewards/special_reward.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// A reward that leaps out of a chest to its place.
class ChestReward : public SpecialReward {
public:
    Part<Object> shine;  // behind a great one

    bool IsGreat() const { return itemReward->Item().Rarity >= ResourceRarity::legendary; }
    void LeapFrom(Vector2 chest);
    void Appear();  // is simply there

    FIELDS_BEYOND(SpecialReward, shine)
};

// What a chest held, over the open chest: one thing leaps out after the other, and great ones come last. A
// tap hurries them.
class ModalShowRewardsSpecial : public ModalView {
public:
    Part<ChestReward> itemReward;  // the hidden one
    Part<Object> parent;
    Part<UiRect> band;
    Part<Object> mouth;  // of the chest
    Part<Object> foot;   // says that a tap goes on
    Part<Button> blockClick;
    int itemViewCount = 0;  // places

    Task<> Initialize(const Args& args) override;
    void WillPopExit(const Args& args) override;

    FIELDS(itemReward, parent, band, mouth, foot, blockClick, itemViewCount)

private:
    Task<> Reveal();
    Task<> Pause(double seconds);

    WidgetList<ChestReward> _cards;
    bool _isHurried = false;
};
