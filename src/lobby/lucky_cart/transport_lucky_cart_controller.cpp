#include "lobby/lucky_cart/transport_lucky_cart_controller.h"

#include "core/assets/path_constants.h"
#include "core/assets/pool_service.h"
#include "core/sound/audio_utils.h"

Task<> TransportLuckyCartController::StartTransport(std::vector<CartItem> carts) {
    _cartsLeft = carts.size();
    for (int index = 0; index < std::ssize(carts); ++index) {
        SendCart(carts[static_cast<size_t>(index)], index);
        co_await RealSeconds(delaySpawnEachCart, Life());
    }
}

void TransportLuckyCartController::SendCart(const CartItem& cart, int index) {
    auto& cartUi =
        PoolService::Spawn<LuckyCartUI>(PoolType::LUCKY_CART, std::string(PathConstants::LUCKY_CART_ITEM),
                                        spawnCartPoint->WorldPosition(), *cartHolder);
    const Placement& holder = cartHolder->World();
    Vector2 spring = holder.Inverse().Apply(springSkeleton->GetObject().WorldPosition());
    cartUi.InitCart(cart, spawnCartPoint->Position(), deSpawnCartPoint->Position(), spring,
                    flyPoint->Position(),
                    [this, &cartUi, index](bool isHome) { OnCartDone(cartUi, index, isHome); });
    _cartUis.push_back(&cartUi);
    AudioUtils::PlayUISound(AudioClipName::cart_start).Forget();
}

void TransportLuckyCartController::Update(float) {
    for (LuckyCartUI* cart : _cartUis) cart->CheckReachSpring([this] { PushSpring(); });
}

void TransportLuckyCartController::PushSpring() {
    constexpr float distance = 9, seconds = 0.3f;
    constexpr int vibrato = 24;
    _shake.Kill(true);
    _shake = TweenShakePosition(GetObject(), distance, vibrato, seconds);
    _shake.SetClock(TimeKind::Real);
    AudioUtils::PlayUISound(AudioClipName::cart_throw).Forget();
    springSkeleton->Play(0, springPush, false).OnComplete([this] { RestSpring(); });
}

void TransportLuckyCartController::OnCartDone(LuckyCartUI& cart, int index, bool isHome) {
    constexpr float pause = 0.5f;
    std::erase(_cartUis, &cart);
    PoolService::Despawn(cart.GetObject());
    if (isHome) {
        transportSuccessFx->Restart();
        WorldMessenger::Pub(CartTransportSuccessMessage{index});
    }
    if (--_cartsLeft > 0) return;
    Single<Delays>().After(
        *this, pause, [] { WorldMessenger::Pub(TransportCompleteMessage()); }, TimeKind::Real);
}
