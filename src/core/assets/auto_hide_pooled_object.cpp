#include "core/assets/auto_hide_pooled_object.h"

void AutoHidePooledObject::Initialize(float lifeTime, std::function<void()> callback) {
    _callback = std::move(callback);
    _timer.Stop();
    if (lifeTime <= 0) return;
    _timer = Single<Delays>().After(*this, lifeTime, [this] {
        std::function<void()> call = std::exchange(_callback, nullptr);
        DespawnVFX();
        if (call) call();
    });
}

void AutoHidePooledObject::DespawnVFX() { PoolService::Despawn(GetObject()); }

void AutoHidePooledObject::Disabled() {
    _timer.Stop();
    _callback = nullptr;
}

void AutoHideSpellEffect::Enabled() {
    WorldMessenger::Listen<DespawnEffectMessage>(*this, &AutoHideSpellEffect::DespawnVFX);
}
