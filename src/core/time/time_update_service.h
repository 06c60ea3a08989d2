#pragma once
#include <mutex>

#include "base/messenger.h"
#include "base/task.h"
#include "core/time/time_service.h"

// A day of the game clock has begun. Published once, however many days were skipped.
struct NewDayMessage {};

// The game's clock was set back, by the user or by the time server.
struct ClockSetBackMessage {};

// Called once a second in real time, also while the battle is paused.
class IUpdateRealTime : public Mortal {
public:
    virtual void UpdateRealTime(float dt) = 0;

protected:
    ~IUpdateRealTime() = default;
};

// Called after each quarter of a second of the game's time.
class IUpdateInGameTime : public Mortal {
public:
    virtual void UpdateInGameTime(float dt) = 0;

protected:
    ~IUpdateInGameTime() = default;
};

// Asks for the server's time every hour, announces new days, and calls registered objects once a tick.
// Registering and removing take effect at the next tick. Destroyed objects drop out by themselves.
class TimeUpdateService {
public:
    TimeUpdateService();

    void RegisterUpdateRealTime(IUpdateRealTime& entry) { _realTimeUpdates.Order(true, entry); }
    void RemoveUpdateRealTime(IUpdateRealTime& entry) { _realTimeUpdates.Order(false, entry); }
    void RegisterUpdateInGameTime(IUpdateInGameTime& entry) { _inGameTimeUpdates.Order(true, entry); }
    void RemoveUpdateInGameTime(IUpdateInGameTime& entry) { _inGameTimeUpdates.Order(false, entry); }

private:
    // The registered objects, and the requests to add or remove some, which can come from any thread.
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
