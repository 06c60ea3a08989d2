#pragma once
#include "base/enum_text.h"
#include "base/task.h"
#include "engine/delay.h"

// clang-format off
#define EASES(X) \
    X(linear, 0) \
    X(in_quad, 1) \
    X(out_quad, 2) \
    X(in_out_quad, 3) \
    X(in_cubic, 4) \
    X(out_cubic, 5) \
    X(in_out_cubic, 6) \
    X(in_quart, 7) \
    X(out_quart, 8) \
    X(in_sine, 9) \
    X(out_sine, 10) \
    X(in_out_sine, 11) \
    X(in_back, 12) \
    X(out_back, 13) \
    X(out_bounce, 14) \
    X(out_elastic, 15)
// clang-format on
DEFINE_ENUM(Ease, EASES)
constexpr Ease DEFAULT_EASE = Ease::out_quad;
float ApplyEase(Ease ease, float part);

// A curve from a data file: straight lines through points (time 0..1, value).
struct Curve {
    std::vector<Vector2> points;
    float At(float part) const;
    FIELDS(points)
};

// What a tween does: Begin() runs once, when the tween starts, and can note the first value. Step() then gets
// the eased progress, 0 to 1. Both work on a small plain object, so a running tween allocates no memory.
class Motion {
public:
    template <class T>
    Motion(T motion) {
        static_assert(sizeof(T) <= sizeof(_state) && std::is_trivially_copyable_v<T>,
                      "keep what a tween holds small: capture pointers, not containers");
        std::memcpy(_state, &motion, sizeof(T));
        _begin = [](void* state) {
            if constexpr (requires(T& t) { t.Begin(); }) static_cast<T*>(state)->Begin();
        };
        _step = [](void* state, float part) { static_cast<T*>(state)->Step(part); };
    }
    void Begin() { _begin(_state); }
    void Step(float part) { _step(_state, part); }

private:
    alignas(8) std::byte _state[64];
    void (*_begin)(void*);
    void (*_step)(void*, float);
};

// Handle to a running tween. Once the tween has ended, every call does nothing.
class Tween {
public:
    Tween& SetEase(Ease ease);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int loops, bool yoyo = false);  // -1 is endless
    Tween& SetClock(TimeKind clock);
    Tween& OnStep(std::function<void()> call);
    Tween& OnComplete(std::function<void()> call);  // not if it is killed or its owner ends
    bool IsRunning() const;
    void Kill(bool complete = false);  // complete: jumps to the end and calls OnComplete
    Task<> Finished() const;           // until it has ended in any way; Cancelled if the owner is gone

private:
    friend class Tweens;
    friend class Sequence;
    int _index = -1;
    uint32_t _count = 0;
};

// Plays tweens one after the other or at the same time, with calls in between. Fill it in the frame that
// creates it. It ends without OnComplete when its owner ends, by default that of its first tween.
class Sequence {
public:
    explicit Sequence(LifeHandle owner = {});
    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween);  // at the same time as the one appended last
    Sequence& Insert(float at, Tween tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCallback(std::function<void()> call);
    // The sequence as a single tween, for loops, clock, completion and Kill.
    Tween& Whole() { return _whole; }

private:
    void Add(float start, Tween tween, std::function<void()> call);

    Tween _whole;
    float _lastStart = 0;
};

class Tweens {
public:
    // The tween ends without OnComplete when its owner ends. An empty owner lasts as long as the game.
    Tween Start(LifeHandle owner, float duration, Motion motion);
    // Leaves out tweens inside a sequence of another owner.
    void KillAll(const Mortal& owner, bool complete = false);
    void Step(float gameSeconds, float realSeconds);
    size_t RunningCount() const { return _running.size(); }

private:
    friend class Tween;
    friend class Sequence;

    struct State;
    struct Item {  // of a sequence: a tween or a call
        float start;
        Tween tween;
        std::function<void()> call;
        bool isOver = false;
    };
    struct State {
        uint32_t count = 0;  // how many tweens have used this place
        bool isRunning = false;
        bool isNested = false;  // a sequence moves it
        LifeHandle owner;
        std::optional<Motion> motion;
        std::vector<Item> items;  // sorted by start
        float itemsTime = 0;      // the time to which they were moved
        float duration = 0;
        float time = 0;  // below 0 while it is delayed
        int loops = 1;
        bool yoyo = false;
        bool hasBegun = false;
        bool isCompleting = false;
        int loop = 0;
        Ease ease = DEFAULT_EASE;
        TimeKind clock = TimeKind::Game;
        std::function<void()> onStep;
        std::function<void()> onComplete;

        float Length() const { return loops < 0 ? std::numeric_limits<float>::infinity() : duration * loops; }
    };

    State* Find(const Tween& tween);
    void Advance(const Tween& tween, float seconds);
    void MoveTo(const Tween& tween, float time);
    void MoveItems(const Tween& tween, int loop, float time);
    void MoveItemsOn(const Tween& tween, float time);
    void MoveItemsBack(const Tween& tween, float time);
    void End(const Tween& tween, bool complete);
    void Free(const Tween& tween);

    std::deque<State> _states;  // a deque: states keep their addresses while tweens start tweens
    std::vector<int> _ended;    // cleared at the end of a step: their own callbacks may still be running
    std::vector<int> _free;
    std::vector<Tween> _running;  // in the order in which they started
};

// Changes a number from one value to another: TweenValue(*this, 0.0f, 1.0f, 0.5f, [this](float v) { … }).
template <class T, class Set>
struct ValueMotion {
    T from;
    T to;
    Set set;
    void Step(float part) {
        if constexpr (std::integral<T>) {
            set(static_cast<T>(std::lround(from + (static_cast<double>(to) - from) * part)));
        } else {
            set(Lerp(from, to, part));
        }
    }
};
template <class T, class Set>
Tween TweenValue(LifeHandle owner, T from, T to, float seconds, Set set) {
    return Single<Tweens>().Start(owner, seconds, ValueMotion<T, Set>{from, to, set});
}

// These tweens begin at the object's state when they start.
Tween TweenMove(Object& object, Vector2 to, float seconds);  // relative to its parent
Tween TweenMoveX(Object& object, float to, float seconds);
Tween TweenMoveY(Object& object, float to, float seconds);
Tween TweenMoveWorld(Object& object, Vector2 to, float seconds);
Tween TweenScale(Object& object, Vector2 to, float seconds);
Tween TweenRotate(Object& object, float toDegrees, float seconds);
Tween TweenJump(Object& object, Vector2 to, float power, int jumps, float seconds);
// Swings around the present state, with `vibrato` half swings a second, and fades out. Ends where it began.
Tween TweenShakeRotation(Object& object, float degrees, int vibrato, float seconds);
Tween TweenShakePosition(Object& object, float distance, int vibrato, float seconds);
Tween TweenPunchScale(Object& object, float strength, int vibrato, float seconds);
