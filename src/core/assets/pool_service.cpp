#include "core/assets/pool_service.h"

#include "core/assets/asset_loader_service.h"
#include "engine/scene.h"

Object* PoolHolder::Spawn() {
    Object* object = nullptr;
    while (!object && !_queue.empty()) {
        object = _queue.front().Get();  // somebody may have destroyed it
        _queue.pop_front();
    }
    if (!object) {
        const TemplateNode* node = Single<Templates>().Find(_poolKey);
        if (!node) return nullptr;
        object = &Instantiate(*node);
    }
    object->SetActive(true);
    return object;
}

void PoolHolder::Populate(int count) {
    if (count <= 0) LogHelper::LogError("Number of objects must be greater than 0");
    const TemplateNode* node = Single<Templates>().Find(_poolKey);
    while (node && PoolCount() < count) DeSpawn(Instantiate(*node));
}

void PoolHolder::DeSpawn(Object& object, bool isDestroy) {
    if (isDestroy) {
        Clear();
        object.Destroy();
    }
    if (object.IsDestroyed()) return;
    object.SetActive(false);
    if (std::ranges::find(_queue, Handle<Object>(object)) != _queue.end()) {
        LogHelper::LogWarning("Pool had item");
        return;
    }
    object.BeginNewLife();
    _queue.push_back(object);
}

void PoolHolder::Clear() {
    for (const Handle<Object>& object : _queue) {
        if (object) object->Destroy();
    }
    _queue.clear();
}

Task<Object*> PoolBase::Spawn(std::string key) {
    auto holder = _pools.find(key);
    Object* object = holder == _pools.end() ? nullptr : holder->second.Spawn();
    if (!object) object = co_await CreateNewObject(std::move(key));
    co_return object;
}

Task<Object*> PoolBase::Spawn(std::string key, Vector2 position) {
    Object* object = co_await Spawn(std::move(key));
    object->SetWorldPosition(position);
    co_return object;
}

Task<Object*> PoolBase::Spawn(std::string key, Vector2 position, Handle<Object> parent) {
    Object* object = co_await Spawn(std::move(key), position);
    if (parent) object->SetParent(*parent);
    co_return object;
}

Task<std::vector<Object*>> PoolBase::Spawn(std::string key, int count) {
    std::vector<Object*> objects;
    for (int i = 0; i < count; ++i) {
        Object* object = co_await Spawn(key);
        objects.push_back(object);
    }
    co_return objects;
}

Task<Object*> PoolBase::CreateNewObject(std::string key) {
    const TemplateNode* node = co_await AssetLoaderService::LoadObject(std::move(key));
    Object& object = Instantiate(*node);
    object.SetActive(true);
    co_return &object;
}

Task<> PoolBase::Populate(std::string key, int count) {
    co_await AssetLoaderService::LoadObject(key);
    _pools.try_emplace(key, key).first->second.Populate(count);
}

void PoolBase::Despawn(const std::string& key, Object& object, bool isDestroy) {
    _pools.try_emplace(key, key).first->second.DeSpawn(object, isDestroy);
}

void PoolBase::Clear(const std::string& key) {
    auto holder = _pools.find(key);
    if (holder != _pools.end()) holder->second.Clear();
}

Task<> PoolService::Initialize() {
    _pools.clear();
    for (const auto& [type, name] : EnumList<PoolType>::items) _pools[type];
    co_return;
}

PoolBase& PoolService::Pool(PoolType type) { return Single<PoolService>()._pools.at(type); }

void PoolService::Despawn(PoolType type, const std::string& key, Object& object) {
    object.SetParent(object.InScene().Root());
    Pool(type).Despawn(key, object, false);
}

void PoolService::DespawnGameplayMode(GameplayMode mode, Object& object) {
    Pool(PoolType::GAMEPLAY).Despawn("gameplay_mode_" + ToText(mode), object, true);
}
