#pragma once
#include "base/enum_text.h"
#include "base/task.h"
#include "engine/object.h"
#include "words/campaign_types.h"

#define POOL_TYPES(X)                                                                                       \
    X(GAMEPLAY, 0)                                                                                          \
    X(HERO, 1) X(ENEMY, 2) X(VFX, 3) X(PROJECTILE, 4) X(WEAPON, 5) X(INVENTORY, 6) X(EFFECT, 7) X(SPELL, 8) \
        X(PET, 9) X(CURRENCY, 10) X(LUCKY_CART, 11)
DEFINE_ENUM(PoolType, POOL_TYPES)

// The waiting objects of one key, all switched off. New ones are built from the template, never copied from
// an object that has lived. An object that comes back begins a new life: its tweens, delayed calls and
// handles end.
class PoolHolder {
public:
    explicit PoolHolder(std::string poolKey) : _poolKey(std::move(poolKey)) {}

    // The one that waits longest, or a new one; null when there is neither an object nor a template.
    Object* Spawn();
    // Sees to it that at least so many wait.
    void Populate(int count);
    void DeSpawn(Object& object, bool isDestroy = false);
    void Clear();  // destroys all that wait
    int PoolCount() const { return static_cast<int>(_queue.size()); }

private:
    std::string _poolKey;
    std::deque<Handle<Object>> _queue;
};

// All objects of one kind, by the key of their template.
class PoolBase {
public:
    Task<Object*> Spawn(std::string key);
    Task<Object*> Spawn(std::string key, Vector2 position);
    Task<Object*> Spawn(std::string key, Vector2 position, Handle<Object> parent);
    Task<std::vector<Object*>> Spawn(std::string key, int count);
    Task<Object*> CreateNewObject(std::string key);
    Task<> Populate(std::string key, int count);
    void Despawn(const std::string& key, Object& object, bool isDestroy);
    void Clear(const std::string& key);
    // Templates stay as long as the game, so there is no more to give back than this.
    void Release(const std::string& key) { Clear(key); }

private:
    std::map<std::string, PoolHolder, std::less<>> _pools;
};

// Objects that come and go all the time are taken from here and handed back, under the same type and key. A
// taken object is active and stands where it was last: set it up anew. Only a key without a template makes
// these tasks fail.
class PoolService {
public:
    // Begins with empty pools.
    Task<> Initialize();

    static Task<Object*> Spawn(PoolType type, std::string key) { return Pool(type).Spawn(std::move(key)); }
    static Task<Object*> Spawn(PoolType type, std::string key, Vector2 position) {
        return Pool(type).Spawn(std::move(key), position);
    }
    static Task<Object*> Spawn(PoolType type, std::string key, Vector2 position, Object& parent) {
        return Pool(type).Spawn(std::move(key), position, parent);
    }
    static Task<std::vector<Object*>> Spawn(PoolType type, std::string key, int count) {
        return Pool(type).Spawn(std::move(key), count);
    }
    // Gives a component of the object; null when it has none.
    template <class T>
    static Task<T*> Spawn(PoolType type, std::string key) {
        Object* object = co_await Pool(type).Spawn(std::move(key));
        co_return object->template Find<T>();
    }

    static Task<> Populate(PoolType type, std::string key, int count) {
        return Pool(type).Populate(std::move(key), count);
    }
    static void Despawn(PoolType type, const std::string& key, Object& object);
    static void Clear(PoolType type, const std::string& key) { Pool(type).Clear(key); }
    // The objects of a whole battle are destroyed, not kept.
    static void DespawnGameplayMode(GameplayMode mode, Object& object);

private:
    static PoolBase& Pool(PoolType type);
    std::map<PoolType, PoolBase> _pools;
};
