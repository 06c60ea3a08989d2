#include "core/time/time_update_service.h"

#include "base/messenger.h"
#include "engine/frame_loop.h"

TimeUpdateService::TimeUpdateService() {
    Single<FrameLoop>().Join(FrameLoop::Stage::Update, [this] { UpdateInGameTime(); });
    UpdateRealTime().Forget();
}

template <class Entry>
void TimeUpdateService::Ticked<Entry>::Tick(void (Entry::*update)(float), float dt) {
    std::vector<Action> actions;
    {
        std::scoped_lock lock(_mutex);
        actions.swap(_actions);
    }
    for (const Action& action : actions) {
        auto place = std::ranges::find(_entries, action.entry);
        if (place == _entries.end()) {
            if (action.isAdd) _entries.push_back(action.entry);
        } else if (!action.isAdd) {
            _entries.erase(place);
        }
    }
    std::erase(_entries, nullptr);  // destroyed objects
    for (const Handle<Entry>& entry : _entries) {
        if (entry) Guarded([&] { (entry.Get()->*update)(dt); });
    }
}

Task<> TimeUpdateService::UpdateRealTime() {
    for (;;) {
        co_await RealSeconds(TimeConstant::TIME_STEP_REAL_TIME);
        TimeService::CheckUpdateSyncTimeServer();
        WatchClock();
        _realTimeUpdates.Tick(&IUpdateRealTime::UpdateRealTime, TimeConstant::TIME_STEP_REAL_TIME);
    }
}

void TimeUpdateService::WatchClock() {
    DateTime now = TimeService::CurrentTime(), last = std::exchange(_lastTick, now);
    if (now < last) WorldMessenger::Pub(ClockSetBackMessage());
    if (last.Date() < now.Date()) WorldMessenger::Pub(NewDayMessage());
}

void TimeUpdateService::UpdateInGameTime() {
    if (_deltaTime < TimeConstant::TIME_STEP_IN_GAME) {
        _deltaTime += Single<FrameLoop>().DeltaTime();
        return;
    }
    _inGameTimeUpdates.Tick(&IUpdateInGameTime::UpdateInGameTime, std::exchange(_deltaTime, 0.0f));
}
