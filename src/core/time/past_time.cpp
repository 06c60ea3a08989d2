#include "core/time/past_time.h"

#include "core/time/time_service.h"
#include "core/time/time_sync_service.h"
#include "core/time/time_update_service.h"

namespace {
struct TakenBack {
    int count = 0;
};
}

int PastTime::CountTakenBack() { return Single<TakenBack>().count; }

PastTime& PastTime::operator=(const PastTime& other) {
    _time = other._time;
    _takenBack = other._takenBack;
    return *this;
}

// Keeps `_takenBack`: if the clock is slow, the new time is wrong by the same amount.
PastTime& PastTime::operator=(DateTime time) {
    _time = time;
    TakeBack();
    return *this;
}

void PastTime::TakeBack() {
    TimeSpan ahead = _time - TimeService::CurrentTime();
    if (ahead <= TimeSpan()) return;
    _time = _time - ahead;
    _takenBack = _takenBack + ahead;
    ++Single<TakenBack>().count;
}

TimeSpan PastTime::Elapsed() {
    TakeBack();
    return TimeService::CurrentTime() - _time;
}

// Corrects the time before other handlers of the time server's message use it.
std::array<ISubscription, 2> PastTime::ListenToClock() {
    auto correct = [this](const UpdateTimeServerMessage& message) {
        TimeSpan gap = TimeSpan::FromSeconds(static_cast<double>(message.serverTimeGap));
        _time = _time + std::clamp(gap, TimeSpan(), _takenBack);
        _takenBack = {};
        TakeBack();
    };
    return {WorldMessenger::Sub<UpdateTimeServerMessage>(correct, MessageConstant::LAST_ORDER),
            WorldMessenger::Sub<ClockSetBackMessage>([this] { TakeBack(); })};
}
