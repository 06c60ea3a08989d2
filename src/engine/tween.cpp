#include "engine/tween.h"

#include "base/game.h"

namespace {

constexpr float PI = 3.14159265358979f;

float OutBounce(float part) {
    constexpr float strength = 7.5625f;
    for (auto [end, middle, height] : {std::array{1 / 2.75f, 0.0f, 0.0f}, std::array{2 / 2.75f, 1.5f / 2.75f, 0.75f},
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

// ---- the tween as its starter sees it ----

namespace {
Tweens& All() { return Single<Tweens>(); }
}

Tween& Tween::SetEase(Ease ease) {
    if (auto* state = All().Find(*this)) state->ease = ease;
    return *this;
}
Tween& Tween::SetCurve(const Curve& curve) {
    if (auto* state = All().Find(*this)) state->curve = &curve;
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
    if (!state->finished) state->finished.emplace();
    Completion<bool> finished = *state->finished;
    co_await finished.Result();
}

Sequence::Sequence() {
    struct Nothing {
        void Step(float) {}
    };
    _whole = All().Start({}, 0, Nothing());
}

Sequence& Sequence::Append(Tween tween) { return Insert(All().Find(_whole)->duration, tween); }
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
    whole->items.push_back({start, tween, nullptr});
    whole->duration = std::max(whole->duration, start + child->Length());
    if (whole->items.size() == 1) whole->owner = child->owner;
    return *this;
}

Sequence& Sequence::AppendInterval(float seconds) {
    if (Tweens::State* whole = All().Find(_whole)) whole->duration += seconds;
    return *this;
}

Sequence& Sequence::AppendCallback(std::function<void()> call) {
    if (Tweens::State* whole = All().Find(_whole)) {
        _lastStart = whole->duration;
        whole->items.push_back({whole->duration, Tween(), std::move(call)});
    }
    return *this;
}

// ---- the running ones ----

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
}

void Tweens::Advance(const Tween& tween, float seconds) {
    constexpr float tolerance = 1e-5f;
    State& state = *Find(tween);
    state.time += seconds;
    if (state.time < 0) return;
    bool isOver = state.time >= state.Length() - tolerance;
    Guarded([&] { MoveTo(tween, state.time); });
    if (isOver && Find(tween)) End(tween, true);
}

void Tweens::MoveTo(const Tween& tween, float time) {
    State& state = *Find(tween);
    if (state.owner.Ended()) return;
    if (!state.hasBegun) {
        state.hasBegun = true;
        if (state.motion) state.motion->Begin();
    }
    time = std::clamp(time, 0.0f, state.Length());
    int loop = state.duration > 0 ? static_cast<int>(time / state.duration) : state.loops;
    float part = state.duration > 0 ? time / state.duration - static_cast<float>(loop) : 1;
    if (state.loops >= 0 && loop >= state.loops) {
        loop = state.loops - 1;
        part = 1;
    }
    if (loop != state.loop) {
        // The loop that ends shows its end, so that a sequence misses no call.
        state.loop = loop;
        if (!state.items.empty()) MoveItems(tween, state.duration);
        for (Item& item : state.items) item.wasCalled = false;
    }
    if (state.yoyo && loop % 2) part = 1 - part;
    if (!state.items.empty()) {
        MoveItems(tween, part * state.duration);
    } else {
        state.motion->Step(state.curve ? state.curve->At(part) : ApplyEase(state.ease, part));
    }
    if (Find(tween) && state.onStep) state.onStep();
}

void Tweens::MoveItems(const Tween& tween, float time) {
    State& state = *Find(tween);
    for (size_t index = 0; Find(tween) && index < state.items.size(); ++index) {
        Item& item = state.items[index];
        State* child = Find(item.tween);
        if (child && (time >= item.start || child->hasBegun)) MoveTo(item.tween, time - item.start);
        if (item.wasCalled || time < item.start + (child ? child->Length() : 0)) continue;
        item.wasCalled = true;
        const std::function<void()>& call = child ? child->onComplete : item.call;
        if (call) call();
    }
}

void Tweens::End(const Tween& tween, bool complete) {
    State* state = Find(tween);
    if (!state) return;
    // An endless one has no end to jump to.
    if (complete && state->loops >= 0) Guarded([&] { MoveTo(tween, state->Length()); });
    if (Find(tween) != state) return;
    std::function<void()> onComplete = complete ? std::move(state->onComplete) : nullptr;
    std::optional<Completion<bool>> finished = std::move(state->finished);
    Free(tween);
    if (onComplete) Guarded(onComplete);
    if (finished) finished->Set(complete);
}

void Tweens::Free(const Tween& tween) {
    State& state = _states[tween._index];
    for (const Item& item : state.items) {
        if (Find(item.tween)) Free(item.tween);
    }
    uint32_t count = state.count;
    state = State();
    state.count = count;
    _free.push_back(tween._index);
}

void Tweens::KillAll(const Mortal& owner, bool complete) {
    LifeHandle life(&owner);
    std::vector<Tween> running = _running;
    for (const Tween& tween : running) {
        State* state = Find(tween);
        if (state && state->owner == life) End(tween, complete);
    }
}

// ---- movements of objects ----

namespace {

// From where the object is to where it shall be, through a getter and a setter of Object.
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

// A swing that fades out; Apply adds the offset to where the thing stood.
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
    Tween tween = All().Start(LifeHandle(&object), seconds, SwingMotion<Apply>{&object, strength, swings, apply});
    return tween.SetEase(Ease::linear);
}

}

Tween TweenMove(Object& object, Vector2 to, float seconds) {
    return All().Start(LifeHandle(&object), seconds, ObjectMotion<&Object::Position, &Object::SetPosition>{&object, to});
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
    Tween tween = All().Start(LifeHandle(&object), seconds, Jump{&object, to, power, static_cast<float>(jumps)});
    return tween.SetEase(Ease::linear);
}

Tween TweenShakeRotation(Object& object, float degrees, int vibrato, float seconds) {
    return Swing(object, degrees, vibrato, seconds, [](Object& shaken, const Placement&, float start, float offset) {
        shaken.SetRotation(start + offset);
    });
}

Tween TweenShakePosition(Object& object, float distance, int vibrato, float seconds) {
    return Swing(object, distance, vibrato, seconds, [](Object& shaken, const Placement& start, float, float offset) {
        shaken.SetPosition({start.x + offset, start.y - offset / 2});
    });
}

Tween TweenPunchScale(Object& object, float strength, int vibrato, float seconds) {
    return Swing(object, strength, vibrato, seconds, [](Object& shaken, const Placement& start, float, float offset) {
        shaken.SetScale({start.xx + std::abs(offset), start.yy + std::abs(offset)});
    });
}
