#pragma once
#include "base/enum_text.h"
#include "engine/template.h"

#define POOL_TYPES(X) \
    X(GAMEPLAY, 0) \
    X(HERO, 1) \
    X(ENEMY, 2) \
    X(VFX, 3) \
    X(PROJECTILE, 4) \
    X(WEAPON, 5) \
    X(INVENTORY, 6) \
    X(EFFECT, 7) \
    X(SPELL, 8) \
    X(PET, 9) \
    X(CURRENCY, 10) \
    X(LUCKY_CART, 11)
DEFINE_ENUM(PoolType, POOL_TYPES)

// The pool of one template: inactive objects that wait for their next use. New ones are created from the
// template, never copied from a used object.
class PoolHolder : public Mortal {
public:
    explicit PoolHolder(std::string poolKey) : _poolKey(std::move(poolKey)) {}

    // Returns the object that has waited longest, or a new one. It gets its position and parent before it
    // becomes active. Without `position` it stays where it was last, without `parent` it is below the root.
    // Throws if the template does not exist.
    Object& Spawn(std::optional<Vector2> position = {}, Object* parent = nullptr);
    // Creates objects until at least `count` are waiting.
    void Populate(int count);
    void DeSpawn(Object& object);
    void Clear();  // destroys all that wait
    int PoolCount() const { return static_cast<int>(_queue.size()); }
    // Returns all objects to their pools that are below this one.
    static void ReturnGuests(const Object& host);

private:
    Object& Build();

    std::string _poolKey;
    std::deque<Handle<Object>> _queue;
};

// Pools for objects that come and go all the time:
//
//   Bullet& bullet = PoolService::Spawn<Bullet>(PoolType::PROJECTILE, key, position, parent);
//   PoolService::Despawn(bullet.GetObject());
//
// A spawned object is active. Its components still have the values of their last use, so initialize them
// again.
class PoolService {
public:
    // Returns the object or one of its components. Throws if the template or the component does not exist.
    template <class T = Object>
    static T& Spawn(PoolType type, const std::string& key) {
        return As<T>(Holder(type, key).Spawn());
    }
    template <class T = Object>
    static T& Spawn(PoolType type, const std::string& key, Vector2 position) {
        return As<T>(Holder(type, key).Spawn(position));
    }
    template <class T = Object>
    static T& Spawn(PoolType type, const std::string& key, Vector2 position, Object& parent) {
        return As<T>(Holder(type, key).Spawn(position, &parent));
    }
    static void Populate(PoolType type, const std::string& key, int count) {
        Holder(type, key).Populate(count);
    }
    // Returns the object to its pool. An object that has no pool is destroyed.
    static void Despawn(Object& object);
    static void Clear(PoolType type, const std::string& key) { Holder(type, key).Clear(); }
    // Destroys a battle, but returns everything in it to the pools that came from one.
    static void DespawnGameplayMode(Object& mode);

private:
    static PoolHolder& Holder(PoolType type, const std::string& key);
    template <class T>
    static T& As(Object& object);

    std::map<std::pair<PoolType, std::string>, PoolHolder> _pools;
};

template <class T>
T& PoolService::As(Object& object) {
    if constexpr (std::same_as<T, Object>) {
        return object;
    } else {
        if (T* part = object.Find<T>()) return *part;
        Despawn(object);
        throw std::runtime_error(fmt::format("{} has no {}", object.Name(), ClassName<T>()));
    }
}
