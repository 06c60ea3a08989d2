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
//
// One that counts something daily says in Initialize where its record keeps the day, and lets the counts
// begin anew in OnNewDay:
//
//   RenewDaily(&PlayerEnergyCollection::TimeRefresh);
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
    void UpdatePlayerCollection() override {
        LoadOrCreate();
        CheckNewDay(false);
    }
    // Nothing happens on a day that has begun already.
    void CheckNewDay(bool pushNotification) {
        if (!_day || !((*_playerData).*_day).TakeNewDay()) return;
        OnNewDay(pushNotification);
        SavePlayerCollection();
    }

protected:
    // What a new player begins with, into _playerData. Save here what must not wait for the first change.
    virtual void FillNewCollection() {}

    // Comes now if the day is new, then at midnight, in the given order, and after a reload.
    void RenewDaily(PastDay Record::* day, int order = MessageConstant::DEFAULT_ORDER) {
        _day = day;
        CheckNewDay(false);
        _newDay = WorldMessenger::Sub<NewDayMessage>([this] { CheckNewDay(true); }, order);
    }
    // Once a day, whatever clocks do; saved afterwards. Badges are refreshed only when asked to: at a start
    // they are not there yet.
    virtual void OnNewDay([[maybe_unused]] bool pushNotification) {}

    std::shared_ptr<Record> _playerData;

private:
    void LoadOrCreate() {
        _playerData = Single<PlayerSaveLoadService>()[Collection].GetSnapshot();
        if (_playerData) return;
        _playerData = std::make_shared<Record>();
        StampWithPlayerId(*_playerData);
        FillNewCollection();
    }

    PastDay Record::* _day = nullptr;
    ISubscription _newDay;
};
