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

// The objects of one template that wait, switched off, for their next life. New ones are built from the
// template, never copied from an object that has lived.
class PoolHolder : public Mortal {
public:
    explicit PoolHolder(std::string poolKey) : _poolKey(std::move(poolKey)) {}

    // The one that waits longest, or a new one. It is put in its place before it is switched on: at a point
    // of the world, else where it was last; below a parent, else below the root. Throws when there is no
    // such template.
    Object& Spawn(std::optional<Vector2> position = {}, Object* parent = nullptr);
    // Sees to it that at least so many wait.
    void Populate(int count);
    void DeSpawn(Object& object);
    void Clear();  // destroys all that wait
    int PoolCount() const { return static_cast<int>(_queue.size()); }
    // Gives back whatever came from a pool and hangs on this object.
    static void ReturnGuests(const Object& host);

private:
    Object& Build();

    std::string _poolKey;
    std::deque<Handle<Object>> _queue;
};

// Objects that come and go all the time are taken from here and handed back:
//
//   Bullet& bullet = PoolService::Spawn<Bullet>(PoolType::PROJECTILE, key, position, parent);
//   PoolService::Despawn(bullet.GetObject());
//
// A taken object is active, and what its components noted in an earlier life is still there: set it up anew.
class PoolService {
public:
    // Gives the object or a component of it; throws when there is no such template or component.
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
    // Back to the pool that it came from. An object that came from none is destroyed.
    static void Despawn(Object& object);
    static void Clear(PoolType type, const std::string& key) { Holder(type, key).Clear(); }
    // A battle is not kept, but all that it has taken from the pools.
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
