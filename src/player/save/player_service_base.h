#pragma once
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"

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

// The same, done: a service names its collection and finds the record in _playerData.
//
//   class MoneyService : public PlayerServiceOf<MoneyCollection> { … };
template <const auto& Collection>
class PlayerServiceOf : public PlayerServiceBase {
public:
    using Record = typename std::remove_cvref_t<decltype(Collection)>::Record;

    void CreateOrLoadPlayerCollection() override {
        if (!_playerData) LoadOrCreate();
    }
    void SavePlayerCollection() override {
        Single<PlayerSaveLoadService>()[Collection].SaveData(_playerData);
    }
    void UpdatePlayerCollection() override { LoadOrCreate(); }

protected:
    // What a new player begins with, into _playerData. Save here what must not wait for the first change.
    virtual void FillNewCollection() {}

    std::shared_ptr<Record> _playerData;

private:
    void LoadOrCreate() {
        _playerData = Single<PlayerSaveLoadService>()[Collection].GetSnapshot();
        if (_playerData) return;
        _playerData = std::make_shared<Record>();
        StampWithPlayerId(*_playerData);
        FillNewCollection();
    }
};
