#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"
#include "lobby/lucky_cart/lucky_cart_service.h"

// A cart on the track. Only at the spring does the player see whether it arrives.
class LuckyCartUI : public Component {
public:
    Part<ItemReward> itemReward;
    Part<SkeletonView> petSkeleton;  // replaces `itemReward` if the load is a pet
    float moveTime = 5;              // seconds for the whole track
    float flyTime = 0.5f;
    float jumpPower = 500;

    // Positions are relative to the parent. Calls onComplete once: with true if the cart has arrived, with
    // false if it was thrown off.
    void InitCart(const CartItem& cart, Vector2 startPos, Vector2 endPos, Vector2 springPos, Vector2 flyPos,
                  std::function<void(bool isHome)> onComplete);
    // Throws the cart off once it reaches the spring, unless it arrives. Calls onPush at that moment.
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
