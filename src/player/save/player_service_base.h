#pragma once
#include "player/save/save_load_service.h"

// A service that owns a save collection.
class PlayerServiceBase {
public:
    virtual ~PlayerServiceBase() = default;
    // Takes the loaded collection, or makes a new one stamped with the player id.
    virtual void CreateOrLoadPlayerCollection() = 0;
    virtual void SavePlayerCollection() = 0;
    // The save was replaced: drops the collection held and takes the new one.
    virtual void UpdatePlayerCollection() = 0;
};

void StampWithPlayerId(BasePlayerComponent& collection);

// What a service holds of its slot: the record that was loaded, or a new one of this player.
template <class T>
std::shared_ptr<T> LoadedOrNewCollection(const SaveLoadService<T>& slot) {
    if (std::shared_ptr<T> loaded = slot.GetSnapshot()) return loaded;
    auto created = std::make_shared<T>();
    StampWithPlayerId(*created);
    return created;
}
