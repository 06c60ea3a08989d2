#include "lobby/lucky_cart/lucky_cart_ui.h"

#include "core/assets/asset_loader_service.h"

void LuckyCartUI::InitCart(const CartItem& cart, Vector2 startPos, Vector2 endPos, Vector2 springPos,
                           Vector2 flyPos, std::function<void(bool)> onComplete) {
    _isObtained = cart.IsObtained;
    _reachSpring = false;
    _springPos = springPos;
    _flyPos = flyPos;
    _onCompleteTransport = std::move(onComplete);
    ShowLoad(cart.ResourceItem);
    GetObject().SetPosition(startPos);
    _move = TweenMoveX(GetObject(), endPos.x, moveTime);
    _move.SetEase(Ease::linear).SetClock(TimeKind::Real).OnComplete([this] { _onCompleteTransport(true); });
}

void LuckyCartUI::ShowLoad(ResourceItem reward) {
    bool isPet = reward.ResourceType == ResourceType::pet;
    itemReward->GetObject().SetActive(!isPet);
    petSkeleton->GetObject().SetActive(isPet);
    if (isPet) {
        AssetLoaderService::LoadSkeletonDataAssetPet(reward.Id, *petSkeleton);
    } else {
        itemReward->SetData(reward, {.isShowPreview = false});
        itemReward->ShowHolderQuantity(false);
    }
}

void LuckyCartUI::CheckReachSpring(const std::function<void()>& onPush) {
    if (_reachSpring || _isObtained || GetObject().Position().x < _springPos.x) return;
    _reachSpring = true;
    _move.Kill();
    FlyAway();
    onPush();
}

void LuckyCartUI::FlyAway() {
    constexpr float turn = 160;
    GetObject().SetSiblingIndex(GetObject().Parent()->Children().size() - 1);  // in front of the other carts
    TweenRotate(GetObject(), turn, flyTime).SetEase(Ease::linear).SetClock(TimeKind::Real);
    TweenJump(GetObject(), _flyPos, jumpPower, 1, flyTime)
        .SetEase(Ease::linear)
        .SetClock(TimeKind::Real)
        .OnComplete([this] { _onCompleteTransport(false); });
}
