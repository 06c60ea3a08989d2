#include "ui/touch.h"

#include "base/log.h"

bool TouchTarget::Covers(Vector2 point) const { return _rect && _rect->Box().Contains(point); }

bool TouchTarget::CoversWidened(Vector2 point) const {
    if (!_rect || !IsWidened()) return false;
    Vector2 distance = point - _rect->Box().Center();
    return std::abs(distance.x) <= std::max(_rect->Width(), FINGER) / 2 &&
           std::abs(distance.y) <= std::max(_rect->Height(), FINGER) / 2;
}

Touches::Touches() {
    Single<Input>().Listen([this](const InputEvent& event) { Take(event); });
}

namespace {

// Goes through the widgets in drawing order: what is drawn later lies on top.
class TopmostTarget {
public:
    explicit TopmostTarget(Vector2 position) : _position(position) {}

    void Look(const Object& object, int order) {
        // An object with scale 0, for example a button that is about to pop up, would cover every point.
        if (!object.IsActive() || object.Scale() == Vector2()) return;
        if (const DrawGroup* group = object.GetDrawGroup()) {
            if (!group->canTouch || group->alpha <= 0) return;
            if (group->hasOrder) order = group->order;
            if (group->clips && !object.World().Around(group->clipBox).Contains(_position)) return;
        }
        auto* target = object.Find<TouchTarget>();
        if (target && target->IsRunning()) Try(*target, order);
        for (const auto& child : object.Children()) Look(*child, order);
    }

    TouchTarget* Found() const { return _beside.target && !IsOnNeighbour() ? _beside.target : _hit.target; }

private:
    struct Candidate {
        TouchTarget* target = nullptr;
        int order = std::numeric_limits<int>::min();
    };

    void Try(TouchTarget& target, int order) {
        if (order < _hit.order) return;
        Vector2 point = target.GetObject().World().Inverse().Apply(_position);
        if (target.Covers(point)) {
            _hit = {&target, order};
            if (order >= _beside.order) _beside = {};
        } else if (order >= _beside.order && target.CoversWidened(point)) {
            _beside = {&target, order};
        }
    }

    // Whether the touch hit another button, and not a larger one that contains this one.
    bool IsOnNeighbour() const {
        if (!_hit.target || !_hit.target->IsWidened()) return false;
        const Object& beside = _beside.target->GetObject();
        Vector2 middle = beside.World().Apply(beside.Find<UiRect>()->Box().Center());
        return !_hit.target->Covers(_hit.target->GetObject().World().Inverse().Apply(middle));
    }

    Vector2 _position;
    Candidate _hit;
    Candidate _beside;  // lies over `_hit`, and was missed by a little
};

}

TouchTarget* Touches::FindTarget(Vector2 position) const {
    TopmostTarget topmost(position);
    for (const UiRect* root : Single<UiLayout>().Roots()) topmost.Look(root->GetObject(), 0);
    return topmost.Found();
}

Touches::Around Touches::TargetsAt(Vector2 position) const {
    Around around;
    TouchTarget* target = FindTarget(position);
    for (Object* object = target ? &target->GetObject() : nullptr; object; object = object->Parent()) {
        if (auto* found = object->Find<TouchTarget>()) around.emplace_back(found);
    }
    return around;
}

TouchTarget* Touches::PressedOf(const Around& around) {
    for (const Held& held : around) {
        TouchTarget* target = held.Get();
        if (target && target->TakesPress()) return target;
    }
    return nullptr;
}

Object* Touches::Dragged() const {
    TouchTarget* dragged = _isDragging ? _drag.Get() : nullptr;
    return dragged ? &dragged->GetObject() : nullptr;
}

void Touches::Take(const InputEvent& event) {
    using enum InputEvent::Kind;
    if (event.kind == Wheel) return TurnWheel(event);
    if (event.kind == Paused) return Cancel();
    if (event.pointer != 0) return;
    if (event.kind == PointerDown) {
        Cancel();
        _pressPosition = _lastPosition = event.position;
    }
    PointerEvent pointer{event.position, _pressPosition, event.position - _lastPosition};
    if (event.kind == PointerDown) Press(pointer);
    if (event.kind == PointerMove && _isDown) Move(pointer);
    if (event.kind == PointerUp && _isDown) Release(pointer);
    _lastPosition = event.position;
}

void Touches::TurnWheel(const InputEvent& event) const {
    for (const Held& held : TargetsAt(event.position)) {
        TouchTarget* target = held.Get();
        if (target && target->Wheel(event.amount)) return;
    }
}

// An exception in one call must not keep other targets from hearing how the gesture ends.
void Touches::Tell(const Held& held, void (TouchTarget::*call)(const PointerEvent&),
                   const PointerEvent& event) {
    if (TouchTarget* target = held.Get()) Guarded([&] { (target->*call)(event); });
}

void Touches::Press(const PointerEvent& event) {
    _isDown = true;
    _below = _over = TargetsAt(event.position);
    bool isIntercepted = false;
    for (const Held& held : _below) {
        TouchTarget* target = held.Get();
        isIntercepted |= target && target->InterceptPress();
    }
    _pressed = isIntercepted ? Held() : Held(PressedOf(_below));
    Tell(_pressed, &TouchTarget::PointerDown, event);
}

// The nearest target that takes drags, or one further out that prefers this direction.
Touches::Held Touches::DragFor(Vector2 way) const {
    Held nearest;
    for (const Held& held : _below) {
        TouchTarget* target = held.Get();
        if (!target || !target->TakesDrag()) continue;
        if (target->PrefersDrag(way)) return held;
        if (!nearest.Get()) nearest = held;
    }
    return nearest;
}

void Touches::BeginDrag(const PointerEvent& event) {
    Vector2 way = event.position - event.pressPosition;
    _drag = DragFor(way);
    TouchTarget* drag = _drag.Get();
    if (!drag || way.Length() <= (drag->DragsAtOnce() ? 0 : DRAG_DISTANCE)) return;
    _isDragging = true;
    if (_pressed.Get() != drag) Tell(std::exchange(_pressed, Held()), &TouchTarget::PointerUp, event);
    Tell(_drag, &TouchTarget::BeginDrag, event);
}

void Touches::Hover(const PointerEvent& event) {
    Around before = std::exchange(_over, TargetsAt(event.position));
    for (const Held& held : before) {
        bool isOver = std::ranges::find(_over, held.Get(), &Held::Get) != _over.end();
        if (!isOver) Tell(held, &TouchTarget::PointerExit, event);
    }
    for (const Held& held : _over) Tell(held, &TouchTarget::PointerMove, event);
}

void Touches::Move(const PointerEvent& event) {
    if (!_isDragging) BeginDrag(event);
    if (_isDragging) Tell(_drag, &TouchTarget::Drag, event);
    Hover(event);
}

void Touches::Drop(const PointerEvent& event, Object& dragged) const {
    for (const Held& held : TargetsAt(event.position)) {
        TouchTarget* target = held.Get();
        if (!target || target->GetObject().IsInside(dragged)) continue;
        bool isTaken = false;
        Guarded([&] { isTaken = target->Drop(event, dragged); });
        if (isTaken) return;
    }
}

void Touches::Release(const PointerEvent& event) {
    _isDown = false;
    bool wasDragging = std::exchange(_isDragging, false);
    Tell(_pressed, &TouchTarget::PointerUp, event);
    if (!wasDragging) {
        TouchTarget* below = PressedOf(TargetsAt(event.position));
        if (below && below == _pressed.Get()) Tell(_pressed, &TouchTarget::Click, event);
    } else if (TouchTarget* drag = _drag.Get()) {
        Drop(event, drag->GetObject());
        Tell(_drag, &TouchTarget::EndDrag, event);
    }
}

void Touches::Cancel() {
    if (!std::exchange(_isDown, false)) return;
    PointerEvent event{_lastPosition, _pressPosition, {}};
    Tell(_pressed, &TouchTarget::PointerUp, event);
    if (std::exchange(_isDragging, false)) Tell(_drag, &TouchTarget::EndDrag, event);
}
