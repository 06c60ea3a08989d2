#include "engine/delay.h"

#include "base/game.h"
#include "base/log.h"
#include "engine/frame_loop.h"

Delays::Ticket Delays::After(Component& owner, float seconds, std::function<void()> call, TimeKind clock) {
    Ticket ticket;
    Object& object = owner.GetObject();
    if (!object.IsActive()) return ticket;
    auto stopped = std::make_shared<bool>(false);
    ticket._stopped = stopped;
    _entries.push_back({&object, object.Activation(), seconds, clock, std::move(call), std::move(stopped)});
    return ticket;
}

Delays::Ticket Delays::AfterFrames(Component& owner, int frames, std::function<void()> call) {
    Ticket ticket;
    Object& object = owner.GetObject();
    if (!object.IsActive()) return ticket;
    if (frames <= 0) {
        call();
        return ticket;
    }
    auto stopped = std::make_shared<bool>(false);
    ticket._stopped = stopped;
    CountFrames({&object, object.Activation(), 0, TimeKind::Real, std::move(call), std::move(stopped)}, frames);
    return ticket;
}

void Delays::CountFrames(Entry entry, int frames) {
    Single<FrameLoop>().AtEndOfFrame([this, entry = std::move(entry), frames]() mutable {
        if (IsOver(entry)) return;
        if (frames > 1) {
            CountFrames(std::move(entry), frames - 1);
        } else {
            entry.call();
        }
    });
}

bool Delays::IsOver(const Entry& entry) {
    const Object* object = entry.object.Get();
    return *entry.stopped || !object || !object->IsActive() || object->Activation() != entry.activation;
}

void Delays::StopAll(const Object& object) {
    for (Entry& entry : _entries) {
        if (entry.object.Get() == &object) *entry.stopped = true;
    }
}

void Delays::Step(float gameSeconds, float realSeconds) {
    constexpr float tolerance = 1e-5f;
    // Calls may start new delays, which begin to count in the next frame.
    size_t count = _entries.size();
    for (size_t index = 0; index < count; ++index) {
        Entry& entry = _entries[index];
        entry.left -= entry.clock == TimeKind::Game ? gameSeconds : realSeconds;
        if (entry.left > tolerance || IsOver(entry)) continue;
        *entry.stopped = true;
        std::function<void()> call = std::move(entry.call);
        Guarded(call);
    }
    std::erase_if(_entries, IsOver);
}
