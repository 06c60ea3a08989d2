#pragma once
#include "economy/rewards/special_reward.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// A reward that jumps out of a chest to its place.
class ChestReward : public SpecialReward {
public:
    Part<Object> shine;  // behind a great reward

    bool IsGreat() const { return itemReward->Item().Rarity >= ResourceRarity::legendary; }
    void LeapFrom(Vector2 chest);
    void Appear();  // shows the reward without a jump

    FIELDS_BEYOND(SpecialReward, shine)
};

// The rewards of a chest, above the open chest. They jump out one after the other, the great ones last. A tap
// or the back key shows the others at once.
class ModalShowRewardsSpecial : public ModalView, public WayBack {
public:
    Part<ChestReward> itemReward;  // hidden; the cards are its copies
    Part<Object> parent;
    Part<UiRect> band;
    Part<Object> mouth;  // of the chest
    Part<Object> foot;   // says that a tap continues
    Part<Button> blockClick;
    int itemViewCount = 0;  // most rewards that it can show

    Task<> Initialize(const Args& args) override;
    void WillPopExit(const Args& args) override;
    bool GoBack() override;

    FIELDS(itemReward, parent, band, mouth, foot, blockClick, itemViewCount)

private:
    Task<> Reveal();
    Task<> Pause(double seconds);

    WidgetList<ChestReward> _cards;
    bool _isHurried = false;
};
