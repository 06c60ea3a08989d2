#pragma once
#include <mutex>

#include "base/messenger.h"
#include "base/task.h"
#include "core/time/time_service.h"

// A day of the game clock has begun. Published once, however many days were skipped.
struct NewDayMessage {};

// Somebody has set the device's clock back while the game runs.
struct ClockSetBackMessage {};

// Ticked once a second of real time, also while the battle is held.
class IUpdateRealTime : public Mortal {
public:
    virtual void UpdateRealTime(float dt) = 0;

protected:
    ~IUpdateRealTime() = default;
};

// Ticked whenever a quarter of a second of game time has gathered.
class IUpdateInGameTime : public Mortal {
public:
    virtual void UpdateInGameTime(float dt) = 0;

protected:
    ~IUpdateInGameTime() = default;
};

// The heartbeat: asks for the server's time every hour, announces new days, ticks who has registered. Who
// registers or leaves does so from the next tick on. Whoever is destroyed is no longer ticked.
class TimeUpdateService {
public:
    TimeUpdateService();

    void RegisterUpdateRealTime(IUpdateRealTime& entry) { _realTimeUpdates.Order(true, entry); }
    void RemoveUpdateRealTime(IUpdateRealTime& entry) { _realTimeUpdates.Order(false, entry); }
    void RegisterUpdateInGameTime(IUpdateInGameTime& entry) { _inGameTimeUpdates.Order(true, entry); }
    void RemoveUpdateInGameTime(IUpdateInGameTime& entry) { _inGameTimeUpdates.Order(false, entry); }

private:
    // Who is ticked, and the orders to change that, which may come from any thread.
    template <class Entry>
    class Ticked {
    public:
        void Order(bool isAdd, Entry& entry) {
            std::scoped_lock lock(_mutex);
            _actions.push_back({isAdd, entry});
        }
        void Tick(void (Entry::*update)(float), float dt);

    private:
        struct Action {
            bool isAdd;
            Handle<Entry> entry;
        };
        std::mutex _mutex;
        std::vector<Action> _actions;
        std::vector<Handle<Entry>> _entries;
    };

    Task<> UpdateRealTime();
    void WatchClock();
    void UpdateInGameTime();

    Ticked<IUpdateRealTime> _realTimeUpdates;
    Ticked<IUpdateInGameTime> _inGameTimeUpdates;
    DateTime _lastTick = TimeService::CurrentTime();
    float _deltaTime = 0;
};
