#pragma once
#include <coroutine>

#include "base/game.h"
#include "base/handle.h"
#include "base/log.h"

// Thrown into a task when its owner is destroyed, and then into every task that awaits it; never logged. It
// is no std::exception, so that code which handles failures does not catch it.
struct Cancelled {};

template <class T>
class Task;

namespace task_detail {

struct PromiseBase {
    std::coroutine_handle<> continuation;
    std::exception_ptr error;
    bool released = false;  // no Task object holds it: it frees itself at its end

    std::suspend_never initial_suspend() noexcept { return {}; }

    struct FinalAwaiter {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> self) noexcept {
            PromiseBase& promise = self.promise();
            if (promise.continuation) return promise.continuation;
            if (promise.released) {
                if (promise.error) LogHelper::LogException(promise.error);
                self.destroy();
            }
            return std::noop_coroutine();
        }
        void await_resume() noexcept {}
    };
    FinalAwaiter final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
};

template <class T>
struct Promise : PromiseBase {
    std::optional<T> value;
    Task<T> get_return_object();
    template <class U>
    void return_value(U&& result) {
        value.emplace(std::forward<U>(result));
    }
};

template <>
struct Promise<void> : PromiseBase {
    Task<void> get_return_object();
    void return_void() {}
};

}

// A coroutine on the main thread. It runs at once up to its first wait. Await it to get its result or its
// exception, or call Forget() to let it run on its own; an exception is then logged. Write `co_await` on a
// line of its own, never inside a larger expression.
template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = task_detail::Promise<T>;
    using Coroutine = std::coroutine_handle<promise_type>;

    explicit Task(Coroutine coroutine) : _coroutine(coroutine) {}
    Task(Task&& other) noexcept : _coroutine(std::exchange(other._coroutine, nullptr)) {}
    Task& operator=(Task&& other) noexcept {
        std::swap(_coroutine, other._coroutine);
        return *this;
    }
    ~Task() { Release(); }

    bool IsDone() const { return _coroutine.done(); }
    void Forget() && { Release(); }

    bool await_ready() const noexcept { return _coroutine.done(); }
    void await_suspend(std::coroutine_handle<> caller) noexcept {
        _coroutine.promise().continuation = caller;
    }
    T await_resume() {
        promise_type& promise = _coroutine.promise();
        if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
        if constexpr (!std::is_void_v<T>) return std::move(*promise.value);
    }

    // The result of a task that is done, for callers that are not coroutines.
    T Result() { return await_resume(); }

private:
    void Release() {
        if (!_coroutine) return;
        Coroutine coroutine = std::exchange(_coroutine, nullptr);
        if (!coroutine.done()) {
            coroutine.promise().released = true;
            return;
        }
        if (coroutine.promise().error) LogHelper::LogException(coroutine.promise().error);
        coroutine.destroy();
    }

    Coroutine _coroutine;
};

template <class T>
Task<T> task_detail::Promise<T>::get_return_object() {
    return Task<T>(std::coroutine_handle<Promise>::from_promise(*this));
}
inline Task<void> task_detail::Promise<void>::get_return_object() {
    return Task<void>(std::coroutine_handle<Promise>::from_promise(*this));
}

// One wait of a task. It is stored in the waiting coroutine, so waiting allocates no memory.
struct Wait {
    enum class Kind { Frames, GameTime, RealTime, Signal };

    explicit Wait(Kind kind, double amount, LifeHandle owner) : kind(kind), left(amount), owner(owner) {}
    Wait(const Wait&) = delete;

    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<> waiting);
    void await_resume() const {
        if (cancelled) throw Cancelled();
    }

    Kind kind;
    double left;  // frames or seconds
    LifeHandle owner;
    std::coroutine_handle<> coroutine;
    bool isNew = false;  // began in the current frame, which does not count
    bool cancelled = false;
    Wait* previous = nullptr;
    Wait* next = nullptr;
};

// Resumes waiting tasks once a frame, in the order in which they began to wait.
class TaskLoop {
public:
    TaskLoop();

    // Waits that begin between BeginFrame() and Step() count from the next frame on.
    void BeginFrame() { _isFrameRunning = true; }
    // `gameTime` is the scaled time of this frame, `realTime` the unscaled one, in seconds.
    void Step(double gameTime, double realTime);

    // Cancels the waits whose owner has ended. All others keep waiting.
    void CancelOrphans();

    // Cancels all waiting tasks, and from now on every new wait at once.
    void CancelAll();

    // Ends a wait for a signal.
    void Resume(Wait& wait);

    // Lets other threads run a call on the main thread, in the next step. A Poster may outlive the loop: its
    // calls are then never made.
    using Poster = std::function<void(std::function<void()> call)>;
    Poster GetPoster() const;

    size_t WaitingCount() const { return _count; }

private:
    friend struct Wait;
    struct Posted;

    void Add(Wait& wait);
    void Remove(Wait& wait);
    void RunPosted();
    template <class IsOver>
    void ResumeWhere(IsOver isOver);

    Wait* _first = nullptr;
    Wait* _last = nullptr;
    size_t _count = 0;
    bool _isFrameRunning = false;
    bool _closed = false;
    std::vector<Wait*> _due;
    std::shared_ptr<Posted> _posted;
};

// With an owner, the wait ends with Cancelled when the owner is destroyed. Without one it always goes on:
// check your handles after it.
Wait NextFrame(LifeHandle owner = {});
Wait Frames(int count, LifeHandle owner = {});
Wait Seconds(double seconds, LifeHandle owner = {});                   // stops while the game is paused
Wait RealSeconds(double seconds, LifeHandle owner = {});               // whatever the time scale
Task<> Until(std::function<bool()> condition, LifeHandle owner = {});  // asks once a frame

// Waits for all tasks, then throws the first exception, if any. Further exceptions are logged.
Task<> WhenAll(std::vector<Task<>> tasks);

// Lets a task await a callback: the callback calls Set() or Fail(), the task awaits Result(). Copies share
// one result; only the first one set counts.
template <class T>
class Completion {
public:
    void Set(T value) const {
        if (_state->value || _state->error) return;
        _state->value.emplace(std::move(value));
        Wake();
    }
    void Fail(std::exception_ptr error) const {
        if (_state->value || _state->error) return;
        _state->error = std::move(error);
        Wake();
    }
    bool IsSet() const { return _state->value || _state->error; }

    Task<T> Result() const {
        auto state = _state;
        if (!state->value && !state->error) {
            Wait wait(Wait::Kind::Signal, 0, {});
            state->waits.push_back(&wait);
            try {
                co_await wait;
            } catch (...) {
                std::erase(state->waits, &wait);
                throw;
            }
        }
        if (state->error) std::rethrow_exception(state->error);
        co_return *state->value;
    }

private:
    struct State {
        std::optional<T> value;
        std::exception_ptr error;
        std::vector<Wait*> waits;
    };
    void Wake() const {
        auto state = _state;
        std::vector<Wait*> waits = std::move(state->waits);
        state->waits.clear();
        for (Wait* wait : waits) Single<TaskLoop>().Resume(*wait);
    }

    std::shared_ptr<State> _state = std::make_shared<State>();
};
