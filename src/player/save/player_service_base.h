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
    // Nothing happens on a day that has begun already. One that lies ahead was begun by a fast clock, or this
    // one is slow for a moment: it ends when the clock passes a midnight.
    void CheckNewDay(bool pushNotification) {
        if (!_day) return;
        DateTime& day = (*_playerData).*_day;
        DateTime today = TimeService::TodayMidnight(), lastLook = std::exchange(_lastLook, today);
        if (day.Date() == today) return;
        bool isNew = day < today || lastLook < today;
        Single<LatestDay>().day = isNew ? today : day;
        if (isNew || IsLastDay(today)) {
            OnNewDay(pushNotification);
            day = today;
        }
        SavePlayerCollection();  // tells the next start of this look, too
    }

protected:
    // What a new player begins with, into _playerData. Save here what must not wait for the first change.
    virtual void FillNewCollection() {}

    // Comes now if the day is new, then at midnight, in the given order, and after a reload.
    void RenewDaily(DateTime Record::* day, int order = MessageConstant::DEFAULT_ORDER) {
        _day = day;
        CheckNewDay(false);
        _newDay = WorldMessenger::Sub<NewDayMessage>([this] { CheckNewDay(true); }, order);
        _clockSetBack = WorldMessenger::Sub<ClockSetBackMessage>([this] { CheckNewDay(true); }, order);
    }
    // Once a day, whatever clocks do; saved afterwards. Badges are refreshed only when asked to: at a start
    // they are not there yet.
    virtual void OnNewDay([[maybe_unused]] bool pushNotification) {}
    // The record still knows the day before the present one: it can return to it when the clock was fast.
    virtual bool IsLastDay([[maybe_unused]] DateTime day) const { return false; }

    std::shared_ptr<Record> _playerData;

private:
    void LoadOrCreate() {
        _playerData = Single<PlayerSaveLoadService>()[Collection].GetSnapshot();
        if (_playerData) {
            _lastLook = _playerData->LastSaveTime.Date();
            return;
        }
        _playerData = std::make_shared<Record>();
        StampWithPlayerId(*_playerData);
        FillNewCollection();
    }

    DateTime Record::* _day = nullptr;
    DateTime _lastLook;  // the day on which it was last compared with the clock
    ISubscription _newDay, _clockSetBack;
};
