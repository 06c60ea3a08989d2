#pragma once
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"

// A service that owns a save collection.
class PlayerServiceBase {
public:
    virtual ~PlayerServiceBase() = default;
    // Takes the loaded collection, or creates a new one with the player's id.
    virtual void CreateOrLoadPlayerCollection() = 0;
    virtual void SavePlayerCollection() = 0;
    // Call it after the save was replaced: takes the new collection.
    virtual void UpdatePlayerCollection() = 0;
};

void StampWithPlayerId(BasePlayerComponent& collection);

// Implements PlayerServiceBase. A service names its collection, and finds the record in _playerData:
//
//   class MoneyService : public PlayerServiceOf<MoneyCollection> { … };
//
// A service with daily counters calls RenewDaily() in Initialize(), with the field that stores the day, and
// resets the counters in OnNewDay():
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
    // Does nothing if the saved day is today. If it is in the future, the clock was fast before or is slow
    // now: then the next day begins when the clock passes a midnight.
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
        SavePlayerCollection();  // the next start compares with the time of this save
    }

protected:
    // Fills _playerData for a new player. Save here if the record must be written before its first change.
    virtual void FillNewCollection() {}

    // Calls OnNewDay() now if the day is new, and later at midnight and after a reload. `order` is the order
    // among the handlers of NewDayMessage.
    void RenewDaily(DateTime Record::* day, int order = MessageConstant::DEFAULT_ORDER) {
        _day = day;
        CheckNewDay(false);
        _newDay = WorldMessenger::Sub<NewDayMessage>([this] { CheckNewDay(true); }, order);
        _clockSetBack = WorldMessenger::Sub<ClockSetBackMessage>([this] { CheckNewDay(true); }, order);
    }
    // Called once a day, even if the clock is changed; the record is saved afterwards. Update badges only if
    // pushNotification is true: at the start they do not exist yet.
    virtual void OnNewDay([[maybe_unused]] bool pushNotification) {}
    // True if the record still has the counts of this day, and can return to them after a fast clock.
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
    DateTime _lastLook;  // today, as the clock showed it at the last CheckNewDay()
    ISubscription _newDay, _clockSetBack;
};
