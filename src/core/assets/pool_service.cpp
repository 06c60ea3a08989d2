#include "core/assets/pool_service.h"

#include "base/log.h"
#include "ui/ui_rect.h"

namespace {

// Every object of a pool has this component, so that it finds its pool again.
struct PoolMember : Component {
    Handle<PoolHolder> home;
    bool isWaiting = false;
};

}

Object& PoolHolder::Build() {
    const TemplateNode* node = Single<Templates>().Find(_poolKey);
    if (!node) throw std::runtime_error(fmt::format("There is no template {}", _poolKey));
    Object& object = InstantiateAsleep(*node);
    object.Add<PoolMember>().home = *this;
    return object;
}

Object& PoolHolder::Spawn(std::optional<Vector2> position, Object* parent) {
    Object* object = nullptr;
    while (!object && !_queue.empty()) {
        object = _queue.front().Get();  // null if it was destroyed meanwhile
        _queue.pop_front();
    }
    if (!object) object = &Build();
    object->Find<PoolMember>()->isWaiting = false;
    if (position) object->SetWorldPosition(*position);
    if (parent) object->SetParent(*parent);
    if (auto* rect = object->Find<UiRect>()) rect->isPlaced = position.has_value();
    object->SetActive(true);
    return *object;
}

void PoolHolder::Populate(int count) {
    if (count <= 0) LogHelper::LogError("Number of objects must be greater than 0");
    while (PoolCount() < count) DeSpawn(Build());
}

void PoolHolder::DeSpawn(Object& object) {
    if (object.IsDestroyed()) return;
    PoolMember& member = *object.Find<PoolMember>();
    if (std::exchange(member.isWaiting, true)) {
        LogHelper::LogWarning("Pool had item");
        return;
    }
    ReturnGuests(object);
    // Deactivated first, because the object could become active for a moment below the root.
    object.SetActive(false);
    object.SetParent(object.InScene().Root());
    // Otherwise the scale and rotation of former parents would add up with each use.
    object.SetRotation(object.Source()->rotation);
    object.SetScale(object.Source()->scale);
    object.BeginNewLife();
    _queue.push_back(object);
}

// Otherwise the next use of this object would show them again.
void PoolHolder::ReturnGuests(const Object& host) {
    for (PoolMember* guest : host.FindAll<PoolMember>()) {
        if (&guest->GetObject() != &host && !guest->isWaiting) PoolService::Despawn(guest->GetObject());
    }
}

void PoolHolder::Clear() {
    for (const Handle<Object>& object : std::exchange(_queue, {})) {
        if (object) object->Destroy();
    }
}

PoolHolder& PoolService::Holder(PoolType type, const std::string& key) {
    return Single<PoolService>()._pools.try_emplace({type, key}, key).first->second;
}

void PoolService::Despawn(Object& object) {
    auto* member = object.Find<PoolMember>();
    if (member && member->home) {
        member->home->DeSpawn(object);
    } else {
        object.Destroy();
    }
}

void PoolService::DespawnGameplayMode(Object& mode) {
    PoolHolder::ReturnGuests(mode);
    mode.Destroy();
}
