#include "engine/tween.h"

#include "base/game.h"

namespace {

constexpr float PI = std::numbers::pi_v<float>;

float OutBounce(float part) {
    constexpr float strength = 7.5625f;
    for (auto [end, middle, height] :
         {std::array{1 / 2.75f, 0.0f, 0.0f}, std::array{2 / 2.75f, 1.5f / 2.75f, 0.75f},
          std::array{2.5f / 2.75f, 2.25f / 2.75f, 0.9375f}}) {
        if (part < end) return strength * (part - middle) * (part - middle) + height;
    }
    return strength * (part - 2.625f / 2.75f) * (part - 2.625f / 2.75f) + 0.984375f;
}

float OutElastic(float part) {
    if (part <= 0 || part >= 1) return part;
    return std::pow(2.0f, -10 * part) * std::sin((part - 0.075f) * 2 * PI / 0.3f) + 1;
}

template <class In>
float InOut(float part, In in) {
    return part < 0.5f ? in(part * 2) / 2 : 1 - in(2 - part * 2) / 2;
}

}

float ApplyEase(Ease ease, float part) {
    constexpr float overshoot = 1.70158f;
    auto quad = [](float x) { return x * x; };
    auto cubic = [](float x) { return x * x * x; };
    float left = 1 - part;
    switch (ease) {
        case Ease::linear: return part;
        case Ease::in_quad: return quad(part);
        case Ease::out_quad: return 1 - quad(left);
        case Ease::in_out_quad: return InOut(part, quad);
        case Ease::in_cubic: return cubic(part);
        case Ease::out_cubic: return 1 - cubic(left);
        case Ease::in_out_cubic: return InOut(part, cubic);
        case Ease::in_quart: return quad(quad(part));
        case Ease::out_quart: return 1 - quad(quad(left));
        case Ease::in_sine: return 1 - std::cos(part * PI / 2);
        case Ease::out_sine: return std::sin(part * PI / 2);
        case Ease::in_out_sine: return (1 - std::cos(part * PI)) / 2;
        case Ease::in_back: return part * part * ((overshoot + 1) * part - overshoot);
        case Ease::out_back: return 1 - left * left * ((overshoot + 1) * left - overshoot);
        case Ease::out_bounce: return OutBounce(part);
        case Ease::out_elastic: return OutElastic(part);
    }
    return part;
}

float Curve::At(float part) const {
    if (points.empty()) return part;
    auto next = std::ranges::find_if(points, [&](Vector2 point) { return point.x >= part; });
    if (next == points.begin()) return next->y;
    if (next == points.end()) return points.back().y;
    Vector2 previous = *std::prev(next);
    return Lerp(previous.y, next->y, (part - previous.x) / (next->x - previous.x));
}

// ---- Tween and Sequence ----

namespace {
Tweens& All() { return Single<Tweens>(); }
}

Tween& Tween::SetEase(Ease ease) {
    if (auto* state = All().Find(*this)) state->ease = ease;
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    if (auto* state = All().Find(*this)) state->time = -seconds;
    return *this;
}
Tween& Tween::SetLoops(int loops, bool yoyo) {
    if (auto* state = All().Find(*this)) {
        state->loops = loops;
        state->yoyo = yoyo;
    }
    return *this;
}
Tween& Tween::SetClock(TimeKind clock) {
    if (auto* state = All().Find(*this)) state->clock = clock;
    return *this;
}
Tween& Tween::OnStep(std::function<void()> call) {
    if (auto* state = All().Find(*this)) state->onStep = std::move(call);
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> call) {
    if (auto* state = All().Find(*this)) state->onComplete = std::move(call);
    return *this;
}
bool Tween::IsRunning() const { return All().Find(*this); }
void Tween::Kill(bool complete) { All().End(*this, complete); }

Task<> Tween::Finished() const {
    auto* state = All().Find(*this);
    if (!state) co_return;
    co_await Until([tween = *this] { return !tween.IsRunning(); }, state->owner);
}

Sequence::Sequence(LifeHandle owner) {
    struct Nothing {
        void Step(float) {}
    };
    _whole = All().Start(owner, 0, Nothing());
}

Sequence& Sequence::Append(Tween tween) {
    Tweens::State* whole = All().Find(_whole);
    return Insert(whole ? whole->duration : 0, tween);
}
Sequence& Sequence::Join(Tween tween) { return Insert(_lastStart, tween); }

Sequence& Sequence::Insert(float at, Tween tween) {
    Tweens::State* child = All().Find(tween);
    Tweens::State* whole = All().Find(_whole);
    if (!child || !whole) return *this;
    child->isNested = true;
    _lastStart = at;
    // A delay of the tween becomes part of the sequence's time.
    float start = at - std::min(child->time, 0.0f);
    child->time = 0;
    Add(start, tween, nullptr);
    whole->duration = std::max(whole->duration, start + child->Length());
    if (whole->owner == LifeHandle()) whole->owner = child->owner;
    return *this;
}

void Sequence::Add(float start, Tween tween, std::function<void()> call) {
    auto& items = All().Find(_whole)->items;
    items.insert(std::ranges::upper_bound(items, start, {}, &Tweens::Item::start),
                 Tweens::Item{start, tween, std::move(call)});
}

Sequence& Sequence::AppendInterval(float seconds) {
    if (Tweens::State* whole = All().Find(_whole)) whole->duration += seconds;
    return *this;
}

Sequence& Sequence::AppendCallback(std::function<void()> call) {
    if (Tweens::State* whole = All().Find(_whole)) {
        _lastStart = whole->duration;
        Add(whole->duration, Tween(), std::move(call));
    }
    return *this;
}

// ---- running tweens ----

Tween Tweens::Start(LifeHandle owner, float duration, Motion motion) {
    Tween tween;
    if (_free.empty()) {
        tween._index = static_cast<int>(_states.size());
        _states.emplace_back();
    } else {
        tween._index = _free.back();
        _free.pop_back();
    }
    State& state = _states[tween._index];
    tween._count = ++state.count;
    state.isRunning = true;
    state.owner = owner;
    state.motion = motion;
    state.duration = duration;
    _running.push_back(tween);
    return tween;
}

Tweens::State* Tweens::Find(const Tween& tween) {
    if (tween._index < 0) return nullptr;
    State& state = _states[tween._index];
    return state.isRunning && state.count == tween._count ? &state : nullptr;
}

void Tweens::Step(float gameSeconds, float realSeconds) {
    // Tweens started by a callback begin in the next frame.
    size_t count = _running.size();
    for (size_t index = 0; index < count; ++index) {
        Tween tween = _running[index];
        State* state = Find(tween);
        if (!state || state->isNested) continue;
        if (state->owner.Ended()) {
            End(tween, false);
        } else {
            Advance(tween, state->clock == TimeKind::Game ? gameSeconds : realSeconds);
        }
    }
    std::erase_if(_running, [&](const Tween& tween) {
        State* state = Find(tween);
        return !state || state->isNested;
    });
    for (size_t index = 0; index < _ended.size(); ++index) {
        State& state = _states[_ended[index]];
        state = State{.count = state.count};
        _free.push_back(_ended[index]);
    }
    _ended.clear();
}

void Tweens::Advance(const Tween& tween, float seconds) {
    constexpr float tolerance = 1e-5f;
    State& state = *Find(tween);
    state.time += seconds;
    if (state.time < 0) return;
    if (state.time >= state.Length() - tolerance) {
        End(tween, true);
        return;
    }
    // Endless tweens begin to count again, because a large number of seconds would lose precision.
    float there = state.duration * 2;
    if (state.loops < 0 && there > 0 && state.time >= there) state.time = std::fmod(state.time, there);
    Guarded([&] { MoveTo(tween, state.time); });
}

void Tweens::MoveTo(const Tween& tween, float time) {
    State& state = *Find(tween);
    if (state.owner.Ended()) return;
    if (!state.hasBegun) {
        state.hasBegun = true;
        state.motion->Begin();
    }
    time = std::clamp(time, 0.0f, state.Length());
    int loop = state.duration > 0 ? static_cast<int>(time / state.duration) : state.loops;
    float part = state.duration > 0 ? time / state.duration - static_cast<float>(loop) : 1;
    if (state.loops >= 0 && loop >= state.loops) {
        loop = state.loops - 1;
        part = 1;
    }
    if (state.yoyo && loop % 2) part = 1 - part;
    if (state.items.empty()) {
        state.motion->Step(ApplyEase(state.ease, part));
    } else {
        MoveItems(tween, loop, part * state.duration);
    }
    if (Find(tween) && state.onStep) state.onStep();
}

void Tweens::MoveItems(const Tween& tween, int loop, float time) {
    State& state = *Find(tween);
    if (int last = std::exchange(state.loop, loop); last != loop) {
        // The last loop is finished first, so that no call in it is missed.
        if (state.yoyo && last % 2) {
            MoveItemsBack(tween, 0);
        } else {
            MoveItemsOn(tween, state.duration);
        }
        if (!state.yoyo) MoveItemsBack(tween, 0);
    }
    if (time < state.itemsTime) {
        MoveItemsBack(tween, time);
    } else {
        MoveItemsOn(tween, time);
    }
}

// An item that has ended is not moved again, so that later ones can move the same object. A callback may kill
// the whole sequence.
void Tweens::MoveItemsOn(const Tween& tween, float time) {
    State& state = _states[tween._index];
    state.itemsTime = time;
    for (size_t index = 0; Find(tween) && index < state.items.size(); ++index) {
        Item& item = state.items[index];
        if (item.isOver || item.start > time) continue;
        if (Find(item.tween)) MoveTo(item.tween, time - item.start);
        State* child = Find(item.tween);
        if (child && time < item.start + child->Length()) continue;
        item.isOver = true;
        if (child && child->owner.Ended()) continue;
        if (std::function<void()> call = child ? child->onComplete : item.call) call();
    }
}

void Tweens::MoveItemsBack(const Tween& tween, float time) {
    State& state = _states[tween._index];
    float from = std::exchange(state.itemsTime, time);
    for (size_t index = state.items.size(); Find(tween) && index-- > 0;) {
        Item& item = state.items[index];
        State* child = Find(item.tween);
        if (item.start > from || time >= item.start + (child ? child->Length() : 0)) continue;
        item.isOver = false;
        if (child && child->hasBegun) MoveTo(item.tween, time - item.start);
    }
}

void Tweens::End(const Tween& tween, bool complete) {
    State* state = Find(tween);
    if (!state) return;
    // Endless tweens have no end to jump to. The last step may call End() again.
    if (complete && state->loops >= 0 && !std::exchange(state->isCompleting, true)) {
        Guarded([&] { MoveTo(tween, state->Length()); });
    }
    if (Find(tween) != state) return;
    std::function<void()> onComplete = complete ? std::move(state->onComplete) : nullptr;
    Free(tween);
    if (onComplete) Guarded(onComplete);
}

void Tweens::Free(const Tween& tween) {
    State& state = _states[tween._index];
    state.isRunning = false;
    _ended.push_back(tween._index);
    for (const Item& item : state.items) {
        if (Find(item.tween)) Free(item.tween);
    }
}

void Tweens::KillAll(const Mortal& owner, bool complete) {
    LifeHandle life(&owner);
    std::vector<Tween> running = _running;
    for (const Tween& tween : running) {
        State* state = Find(tween);
        if (state && !state->isNested && state->owner == life) End(tween, complete);
    }
}

// ---- movements of objects ----

namespace {

// Moves a property of Object from its present value to another one, through its getter and setter.
template <auto Get, auto Set>
struct ObjectMotion {
    using Amount = std::remove_cvref_t<decltype((std::declval<Object&>().*Get)())>;
    Object* object;
    Amount to;
    Amount from{};
    void Begin() { from = (object->*Get)(); }
    void Step(float part) { (object->*Set)(Lerp(from, to, part)); }
};
constexpr void (Object::*SET_SCALE)(Vector2) = &Object::SetScale;

struct AxisMotion {
    Object* object;
    float Vector2::* axis;
    float to;
    float from = 0;
    void Begin() { from = object->Position().*axis; }
    void Step(float part) {
        Vector2 position = object->Position();
        position.*axis = Lerp(from, to, part);
        object->SetPosition(position);
    }
};

// A swing that fades out. `apply` gets the state at the beginning and the offset to add.
template <class Apply>
struct SwingMotion {
    Object* object;
    float strength;
    float swings;
    Apply apply;
    Placement start{};
    float startDegrees = 0;
    void Begin() {
        start = {object->Scale().x, 0, 0, object->Scale().y, object->Position().x, object->Position().y};
        startDegrees = object->Rotation();
    }
    void Step(float part) {
        float offset = part >= 1 ? 0 : strength * (1 - part) * std::sin(part * swings * 2 * PI);
        apply(*object, start, startDegrees, offset);
    }
};

template <class Apply>
Tween Swing(Object& object, float strength, int vibrato, float seconds, Apply apply) {
    float swings = std::max(0.5f, static_cast<float>(vibrato) * seconds / 2);
    Tween tween =
        All().Start(LifeHandle(&object), seconds, SwingMotion<Apply>{&object, strength, swings, apply});
    return tween.SetEase(Ease::linear);
}

}

Tween TweenMove(Object& object, Vector2 to, float seconds) {
    return All().Start(LifeHandle(&object), seconds,
                       ObjectMotion<&Object::Position, &Object::SetPosition>{&object, to});
}
Tween TweenMoveX(Object& object, float to, float seconds) {
    return All().Start(LifeHandle(&object), seconds, AxisMotion{&object, &Vector2::x, to});
}
Tween TweenMoveY(Object& object, float to, float seconds) {
    return All().Start(LifeHandle(&object), seconds, AxisMotion{&object, &Vector2::y, to});
}
Tween TweenMoveWorld(Object& object, Vector2 to, float seconds) {
    return All().Start(LifeHandle(&object), seconds,
                       ObjectMotion<&Object::WorldPosition, &Object::SetWorldPosition>{&object, to});
}
Tween TweenScale(Object& object, Vector2 to, float seconds) {
    return All().Start(LifeHandle(&object), seconds, ObjectMotion<&Object::Scale, SET_SCALE>{&object, to});
}
Tween TweenRotate(Object& object, float toDegrees, float seconds) {
    return All().Start(LifeHandle(&object), seconds,
                       ObjectMotion<&Object::Rotation, &Object::SetRotation>{&object, toDegrees});
}

Tween TweenJump(Object& object, Vector2 to, float power, int jumps, float seconds) {
    struct Jump {
        Object* object;
        Vector2 to;
        float power;
        float jumps;
        Vector2 from{};
        void Begin() { from = object->Position(); }
        void Step(float part) {
            float hop = part * jumps - std::floor(part * jumps);
            object->SetPosition(Lerp(from, to, part) + Vector2{0, power * 4 * hop * (1 - hop)});
        }
    };
    Tween tween =
        All().Start(LifeHandle(&object), seconds, Jump{&object, to, power, static_cast<float>(jumps)});
    return tween.SetEase(Ease::linear);
}

Tween TweenShakeRotation(Object& object, float degrees, int vibrato, float seconds) {
    return Swing(object, degrees, vibrato, seconds,
                 [](Object& shaken, const Placement&, float start, float offset) {
                     shaken.SetRotation(start + offset);
                 });
}

Tween TweenShakePosition(Object& object, float distance, int vibrato, float seconds) {
    return Swing(object, distance, vibrato, seconds,
                 [](Object& shaken, const Placement& start, float, float offset) {
                     shaken.SetPosition({start.x + offset, start.y - offset / 2});
                 });
}

Tween TweenPunchScale(Object& object, float strength, int vibrato, float seconds) {
    return Swing(object, strength, vibrato, seconds,
                 [](Object& shaken, const Placement& start, float, float offset) {
                     shaken.SetScale({start.xx + offset, start.yy + offset});
                 });
}
