#include "engine/delay.h"

#include "base/game.h"
#include "base/log.h"
#include "engine/frame_loop.h"

namespace {
double Now(TimeKind clock) {
    const FrameLoop& frame = Single<FrameLoop>();
    return clock == TimeKind::Game ? frame.GameTime() : frame.RealTime();
}
}

Delays::Ticket Delays::Add(std::vector<Entry>& entries, Object& object, double end, TimeKind clock,
                           std::function<void()> call) {
    auto stopped = std::make_shared<bool>(false);
    Ticket ticket;
    ticket._stopped = stopped;
    entries.push_back({&object, object.Activation(), end, clock, std::move(call), std::move(stopped)});
    return ticket;
}

Delays::Ticket Delays::After(Component& owner, float seconds, std::function<void()> call, TimeKind clock) {
    Object& object = owner.GetObject();
    if (!object.IsActive()) return {};
    return Add(_timed, object, Now(clock) + seconds, clock, std::move(call));
}

Delays::Ticket Delays::AfterFrames(Component& owner, int frames, std::function<void()> call) {
    Object& object = owner.GetObject();
    if (!object.IsActive()) return {};
    if (frames > 0) return Add(_framed, object, frames, TimeKind::Real, std::move(call));
    call();
    return {};
}

bool Delays::IsOver(const Entry& entry) {
    const Object* object = entry.object.Get();
    return *entry.stopped || !object || !object->IsActive() || object->Activation() != entry.activation;
}

void Delays::StopAll(const Object& object) {
    for (std::vector<Entry>* entries : {&_timed, &_framed}) {
        for (Entry& entry : *entries) {
            if (entry.object.Get() == &object) *entry.stopped = true;
        }
    }
}

template <class IsDue>
void Delays::CallWhere(std::vector<Entry>& entries, IsDue isDue) {
    // A call may add new delays, which are not checked before the next frame.
    size_t count = entries.size();
    for (size_t index = 0; index < count; ++index) {
        Entry& entry = entries[index];
        if (!isDue(entry) || IsOver(entry)) continue;
        *entry.stopped = true;
        std::function<void()> call = std::move(entry.call);
        Guarded(call);
    }
    std::erase_if(entries, IsOver);
}

void Delays::Step() {
    constexpr double tolerance = 1e-5;
    CallWhere(_timed, [](const Entry& entry) { return entry.end <= Now(entry.clock) + tolerance; });
}

void Delays::EndFrame() {
    CallWhere(_framed, [](Entry& entry) { return --entry.end <= 0; });
}
