#include "lobby/lucky_cart/modal_lucky_cart_rate.h"

#include "lobby/lucky_cart/lucky_cart_service.h"

Task<> ModalLuckyCartRate::Initialize(const Args&) {
    spawnRate->Init(LuckyCartService::GetSpawnRates());
    obtainRate->Init(LuckyCartService::GetObtainRates());
    scrollRect->SetVerticalPosition(1);
    co_return;
}
