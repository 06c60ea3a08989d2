#include "core/assets/auto_hide_pooled_object.h"

void AutoHidePooledObject::Initialize(std::string path, PoolType poolType, float lifeTime,
                                      std::function<void()> callback) {
    _path = std::move(path);
    _poolType = poolType;
    _callback = std::move(callback);
    _timer.Stop();
    if (lifeTime <= 0) return;
    _timer = Single<Delays>().After(*this, lifeTime, [this] {
        std::function<void()> call = std::exchange(_callback, nullptr);
        DespawnVFX();
        if (call) call();
    });
}

void AutoHidePooledObject::DespawnVFX() { PoolService::Despawn(_poolType, _path, GetObject()); }

void AutoHidePooledObject::Disabled() {
    _timer.Stop();
    _callback = nullptr;
}

void AutoHideSpellEffect::Enabled() {
    _subscription = WorldMessenger::Sub<DespawnEffectMessage>([this] { DespawnVFX(); });
}

void AutoHideSpellEffect::Disabled() {
    AutoHidePooledObject::Disabled();
    _subscription.Unsubscribe();
}
