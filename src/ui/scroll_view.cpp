#include "ui/scroll_view.h"

#include "engine/frame_loop.h"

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
    Vector2 excess = Excess();
    content->position = {-position.x * excess.x, (1 - position.y) * excess.y};
}

Tween ScrollView::TweenTo(Vector2 position, float seconds) {
    Stop();
    _tween = TweenValue(Life(), Position(), position, seconds, [this](Vector2 now) {
                 SetPosition(now);
             }).SetClock(TimeKind::Real);
    return _tween;
}

void ScrollView::Stop() {
    _tween.Kill();
    _speed = {};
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

void ScrollView::BeginDrag(const PointerEvent&) {
    Stop();
    _isHeld = canScroll;
}

void ScrollView::Drag(const PointerEvent& event) {
    if (!_isHeld) return;
    constexpr float stiffness = 0.4f, smoothing = 0.35f;
    bool isBeyond = Beyond() != Vector2();
    MoveBy(event.delta * (isBeyond ? stiffness : 1));
    float frame = std::max(Single<FrameLoop>().RealDeltaTime(), 0.001f);
    _speed = Lerp(_speed, event.delta * (1 / frame), smoothing);
}

void ScrollView::EndDrag(const PointerEvent&) { _isHeld = false; }

bool ScrollView::Wheel(float amount) {
    constexpr float step = 140;
    if (!canScroll || Excess() == Vector2()) return false;
    Stop();
    MoveBy({-amount * step, -amount * step});
    MoveBy(Beyond() * -1);
    return true;
}

void ScrollView::Update(float) {
    float seconds = Single<FrameLoop>().RealDeltaTime();
    if (_isHeld) {
        _speed =
            _speed * std::pow(0.05f, seconds * 4);  // a finger that rests before it lets go throws nothing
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
