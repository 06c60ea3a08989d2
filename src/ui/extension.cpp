#include "ui/extension.h"

#include "base/log.h"

namespace {
std::function<void()> OrNote(std::function<void()> callback) {
    if (callback) return callback;
    return [] { LogHelper::Log("Call back is destroyed"); };
}
}

void Extension::SetActive(Object* object, bool active) {
    if (object && !object->IsDestroyed()) object->SetActive(active);
}

Delays::Ticket Extension::StartDelayMethod(Component& owner, float seconds, std::function<void()> callback) {
    return Single<Delays>().After(owner, seconds, OrNote(std::move(callback)));
}

Delays::Ticket Extension::StartDelayMethodRealTime(Component& owner, float seconds,
                                                   std::function<void()> callback) {
    return Single<Delays>().After(owner, seconds, OrNote(std::move(callback)), TimeKind::Real);
}

Delays::Ticket Extension::StartDelayMethodByFrame(Component& owner, int frameCount,
                                                  std::function<void()> callback) {
    return Single<Delays>().AfterFrames(owner, frameCount, OrNote(std::move(callback)));
}
