#include "base/task.h"

#include <mutex>

namespace {
bool IsOver(Wait& wait, double gameTime, double realTime) {
    // Allows for rounding, so that 60 frames of 1/60 s are one second.
    constexpr double tolerance = 1e-6;
    switch (wait.kind) {
        case Wait::Kind::Frames: return (wait.left -= 1) <= 0;
        case Wait::Kind::GameTime: return (wait.left -= gameTime) <= tolerance;
        case Wait::Kind::RealTime: return (wait.left -= realTime) <= tolerance;
        case Wait::Kind::Signal: return false;
    }
    return true;
}
}

// Calls from other threads. Posters share it, because they may outlive the loop.
struct TaskLoop::Posted {
    std::mutex mutex;
    std::vector<std::function<void()>> calls;
};

TaskLoop::TaskLoop() : _posted(std::make_shared<Posted>()) {}

TaskLoop::Poster TaskLoop::GetPoster() const {
    return [posted = _posted](std::function<void()> call) {
        std::scoped_lock lock(posted->mutex);
        posted->calls.push_back(std::move(call));
    };
}

void TaskLoop::RunPosted() {
    std::vector<std::function<void()>> calls;
    {
        std::scoped_lock lock(_posted->mutex);
        if (_posted->calls.empty()) return;
        calls.swap(_posted->calls);
    }
    for (auto& call : calls) Guarded(call);
}

void Wait::await_suspend(std::coroutine_handle<> waiting) {
    coroutine = waiting;
    Single<TaskLoop>().Add(*this);
}

void TaskLoop::Add(Wait& wait) {
    if (_closed) {
        wait.cancelled = true;
        wait.coroutine.resume();
        return;
    }
    wait.isNew = _isFrameRunning;
    wait.previous = _last;
    wait.next = nullptr;
    (_last ? _last->next : _first) = &wait;
    _last = &wait;
    ++_count;
}

void TaskLoop::Remove(Wait& wait) {
    (wait.previous ? wait.previous->next : _first) = wait.next;
    (wait.next ? wait.next->previous : _last) = wait.previous;
    --_count;
}

template <class IsOver>
void TaskLoop::ResumeWhere(IsOver isOver) {
    std::vector<Wait*> due = std::move(_due);
    due.clear();
    for (Wait* wait = _first; wait;) {
        Wait* next = wait->next;
        wait->cancelled = wait->owner.Ended();
        if (wait->cancelled || isOver(*wait)) {
            Remove(*wait);
            due.push_back(wait);
        }
        wait = next;
    }
    // A resumed task may begin another wait, which is checked in the next step.
    for (Wait* wait : due) {
        wait->cancelled = wait->cancelled || wait->owner.Ended();
        wait->coroutine.resume();
    }
    _due = std::move(due);
}

void TaskLoop::Step(double gameTime, double realTime) {
    BeginFrame();
    RunPosted();
    _isFrameRunning = false;
    ResumeWhere(
        [&](Wait& wait) { return !std::exchange(wait.isNew, false) && IsOver(wait, gameTime, realTime); });
}

void TaskLoop::CancelOrphans() {
    ResumeWhere([](Wait&) { return false; });
}

void TaskLoop::CancelAll() {
    _closed = true;
    while (_first) {
        Wait& wait = *_first;
        Remove(wait);
        wait.cancelled = true;
        wait.coroutine.resume();
    }
}

void TaskLoop::Resume(Wait& wait) {
    Remove(wait);
    wait.coroutine.resume();
}

Wait NextFrame(LifeHandle owner) { return Wait(Wait::Kind::Frames, 1, owner); }
Wait Frames(int count, LifeHandle owner) { return Wait(Wait::Kind::Frames, count, owner); }
Wait Seconds(double seconds, LifeHandle owner) { return Wait(Wait::Kind::GameTime, seconds, owner); }
Wait RealSeconds(double seconds, LifeHandle owner) { return Wait(Wait::Kind::RealTime, seconds, owner); }

Task<> Until(std::function<bool()> condition, LifeHandle owner) {
    while (!condition()) co_await NextFrame(owner);
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr first;
    for (Task<>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (first) {
                LogHelper::LogException(std::current_exception());
            } else {
                first = std::current_exception();
            }
        }
    }
    if (first) std::rethrow_exception(first);
}
