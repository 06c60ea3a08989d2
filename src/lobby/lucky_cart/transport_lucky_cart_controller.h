#pragma once
#include "engine/particle_view.h"
#include "lobby/lucky_cart/lucky_cart_ui.h"

// A cart has arrived.
struct CartTransportSuccessMessage {
    int cartIndex = 0;
};
// All carts of the transport have arrived or were thrown off.
struct TransportCompleteMessage {};

// The track. It sends the carts one after the other, past a spring that throws off those that do not arrive.
class TransportLuckyCartController : public Component {
public:
    Part<Object> spawnCartPoint, deSpawnCartPoint, flyPoint;  // have the same parent as the carts
    Part<SkeletonView> springSkeleton;
    Part<Object> cartHolder;
    float delaySpawnEachCart = 0.5f;
    std::string springIdle, springPush;  // animations
    Part<ParticleView> transportSuccessFx;

    void Started() override { RestSpring(); }
    void Update(float seconds) override;
    void Disabled() override { _cartUis.clear(); }

    Task<> StartTransport(std::vector<CartItem> carts);

    FIELDS(spawnCartPoint, deSpawnCartPoint, flyPoint, springSkeleton, cartHolder, delaySpawnEachCart,
           springIdle, springPush, transportSuccessFx)

private:
    void SendCart(const CartItem& cart, int index);
    void OnCartDone(LuckyCartUI& cart, int index, bool isHome);
    void RestSpring() const { springSkeleton->Play(0, springIdle, true); }
    void PushSpring();

    Tween _shake;
    std::vector<LuckyCartUI*> _cartUis;
    size_t _cartsLeft = 0;  // carts that are still moving or were not sent yet
};
