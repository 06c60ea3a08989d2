#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/tween.h"

// A reward that appears with an effect: it pops up white, and its light fades out.
class SpecialReward : public Component {
public:
    float minScale = 0.1f;
    Part<Object> container;  // everything but the light
    Part<SpriteView> cover;
    Part<ItemReward> itemReward;
    Part<SpriteView> lightEffect;

    // The reward always flies to its counter when the reward window closes.
    void SetData(ResourceItem& item, ItemReward::Options options = {});
    // With `isSkip`, the reward appears without the effect.
    Tween PlayAnim(bool isSkip);
    void Setup(bool isShown);
    void HideCover() { cover->GetObject().SetActive(false); }

    FIELDS(minScale, container, cover, itemReward, lightEffect)

private:
    Tween _seq;
};
