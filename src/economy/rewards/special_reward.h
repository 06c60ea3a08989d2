#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/tween.h"

// A reward that is revealed: it pops up white, and its light fades.
class SpecialReward : public Component {
public:
    float minScale = 0.1f;
    Part<Object> container;  // all of it
    Part<SpriteView> cover;
    Part<ItemReward> itemReward;
    Part<SpriteView> lightEffect;

    // The reward always flies off when the reward window closes.
    void SetData(ResourceItem& item, ItemReward::Options options = {});
    // Skipped, it is simply there.
    Tween PlayAnim(bool isSkip);
    void Setup(bool isShown);
    void HideCover() { cover->GetObject().SetActive(false); }

    FIELDS(minScale, container, cover, itemReward, lightEffect)

private:
    Tween _seq;
};
