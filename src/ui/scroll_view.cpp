#include "ui/scroll_view.h"

#include "engine/frame_loop.h"

namespace {
Vector2 Within(Vector2 position) {
    return {std::clamp(position.x, 0.0f, 1.0f), std::clamp(position.y, 0.0f, 1.0f)};
}
}

Vector2 ScrollView::Excess() const {
    return {isHorizontal ? std::max(content->Width() - Box()->Width(), 0.0f) : 0,
            isVertical ? std::max(content->Height() - Box()->Height(), 0.0f) : 0};
}

Vector2 ScrollView::Position() const {
    Vector2 excess = Excess();
    return {excess.x > 0 ? -content->position.x / excess.x : 0,
            excess.y > 0 ? 1 - content->position.y / excess.y : 1};
}

void ScrollView::SetPosition(Vector2 position) {
    Stop();
    MoveTo(position);
}

void ScrollView::MoveTo(Vector2 position) {
    Vector2 excess = Excess();
    position = Within(position);
    content->position = {-position.x * excess.x, (1 - position.y) * excess.y};
    _wanted = position;
}

bool ScrollView::FollowLayout() {
    if (!_wanted) return false;
    Vector2 before = content->position;
    MoveTo(*_wanted);
    _wanted.reset();
    return content->position != before;
}

Tween ScrollView::TweenTo(Vector2 position, float seconds) {
    Stop();
    if (seconds <= 0) {
        SetPosition(position);
        return {};
    }
    _target = Within(position);
    _tween = TweenValue(Life(), Position(), _target, seconds, [this](Vector2 now) {
                 MoveTo(now);
             }).SetClock(TimeKind::Real);
    return _tween;
}

void ScrollView::Stop() {
    _tween.Kill();
    _speed = {};
    _wanted.reset();
}

void ScrollView::Disabled() {
    Single<UiLayout>().Leave(*this);
    Stop();
    _isHeld = false;
}

Vector2 ScrollView::Beyond() const {
    Vector2 excess = Excess(), at = content->position;
    return {at.x - std::clamp(at.x, -excess.x, 0.0f), at.y - std::clamp(at.y, 0.0f, excess.y)};
}

void ScrollView::MoveBy(Vector2 distance) {
    if (!isHorizontal) distance.x = 0;
    if (!isVertical) distance.y = 0;
    content->position += distance;
}

// A tap that stops a gliding list must not press the widget that happens to be under the finger.
bool ScrollView::InterceptPress() {
    constexpr float fast = 100;
    bool isGliding = _speed.Length() > fast;
    if (canScroll) Stop();
    return isGliding;
}

// A list that cannot scroll in this direction leaves the drag to the list around it.
bool ScrollView::PrefersDrag(Vector2 way) const {
    Vector2 excess = Excess();
    return std::abs(way.x) > std::abs(way.y) ? excess.x > 0 : excess.y > 0;
}

void ScrollView::Drag(const PointerEvent& event) {
    if (!canScroll) return;
    constexpr float stiffness = 0.4f, smoothing = 0.35f;
    bool isBeyond = Beyond() != Vector2();
    MoveBy(event.delta * (isBeyond ? stiffness : 1));
    double now = Single<FrameLoop>().RealTime();
    auto passed = static_cast<float>(now - std::exchange(_lastDrag, now));
    _speed = Lerp(_speed, event.delta * (1 / std::max(passed, 0.001f)), smoothing);
}

// Quick turns of the wheel add up.
bool ScrollView::Wheel(float amount) {
    constexpr float step = 140, seconds = 0.15f;
    Vector2 excess = Excess();
    if (!canScroll || excess == Vector2()) return false;
    Vector2 target = _tween.IsRunning() ? _target : Position();
    if (excess.y > 0) {
        target.y += amount * step / excess.y;
    } else {
        target.x -= amount * step / excess.x;
    }
    TweenTo(target, seconds);
    return true;
}

void ScrollView::Update(float) {
    float seconds = Single<FrameLoop>().RealDeltaTime();
    if (_isHeld) {
        _speed =
            _speed * std::pow(0.05f, seconds * 4);  // a finger that rests before it is lifted adds no speed
        return;
    }
    if (_tween.IsRunning()) return;
    Vector2 beyond = Beyond();
    if (beyond != Vector2()) {
        _speed = _speed * std::pow(0.0001f, seconds);
        constexpr float settled = 0.5f;
        MoveBy(beyond * (beyond.Length() < settled ? -1 : std::pow(0.00001f, seconds) - 1));
    }
    constexpr float slowest = 10;
    if (_speed.Length() < slowest) {
        _speed = {};
        return;
    }
    MoveBy(_speed * seconds);
    _speed = _speed * std::pow(0.1f, seconds);
}
