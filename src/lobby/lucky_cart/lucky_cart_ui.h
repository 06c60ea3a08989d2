#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"
#include "lobby/lucky_cart/lucky_cart_service.h"

// A cart on its way. Nobody sees whether it comes home before it reaches the spring.
class LuckyCartUI : public Component {
public:
    Part<ItemReward> itemReward;
    Part<SkeletonView> petSkeleton;  // instead, when it carries a pet
    float moveTime = 5;              // seconds for the whole track
    float flyTime = 0.5f;
    float jumpPower = 500;

    // Places are those in its parent. Calls back once, with false when it was thrown off.
    void InitCart(const CartItem& cart, Vector2 startPos, Vector2 endPos, Vector2 springPos, Vector2 flyPos,
                  std::function<void(bool isHome)> onComplete);
    // Throws it off where it has to go, and lets the spring know.
    void CheckReachSpring(const std::function<void()>& onPush);

    FIELDS(itemReward, petSkeleton, moveTime, flyTime, jumpPower)

private:
    void ShowLoad(ResourceItem reward);
    void FlyAway();

    Vector2 _springPos, _flyPos;
    bool _reachSpring = false;
    bool _isObtained = false;
    Tween _move;
    std::function<void(bool)> _onCompleteTransport;
};
