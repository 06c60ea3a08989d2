#include "ui/touch.h"

bool TouchTarget::Covers(Vector2 point) const { return _rect && _rect->Box().Contains(point); }

Touches::Touches() {
    Single<Input>().Listen([this](const InputEvent& event) { Take(event); });
}

namespace {

// Walks the widgets as the painter does: what is drawn later lies on top.
struct TopmostTarget {
    Vector2 position;
    TouchTarget* found = nullptr;
    int foundOrder = std::numeric_limits<int>::min();

    void Look(const Object& object, int order) {
        if (!object.IsActive()) return;
        if (const DrawGroup* group = object.GetDrawGroup()) {
            if (!group->canTouch || group->alpha <= 0) return;
            if (group->hasOrder) order = group->order;
            if (group->clips && !object.World().Around(group->clipBox).Contains(position)) return;
        }
        auto* target = object.Find<TouchTarget>();
        if (target && target->IsRunning() && order >= foundOrder &&
            target->Covers(object.World().Inverse().Apply(position))) {
            found = target;
            foundOrder = order;
        }
        for (const auto& child : object.Children()) Look(*child, order);
    }
};

}

TouchTarget* Touches::FindTarget(Vector2 position) const {
    TopmostTarget topmost{position};
    for (const UiRect* root : Single<UiLayout>().Roots()) topmost.Look(root->GetObject(), 0);
    return topmost.found;
}

Object* Touches::Dragged() const {
    TouchTarget* dragged = _isDragging ? _drag.Get() : nullptr;
    return dragged ? &dragged->GetObject() : nullptr;
}

void Touches::Forget() {
    _pressed = _drag = _over = Held();
    _isDragging = false;
}

void Touches::Take(const InputEvent& event) {
    using enum InputEvent::Kind;
    if (event.kind == Wheel) {
        TouchTarget* target = FindTarget(event.position);
        for (Object* object = target ? &target->GetObject() : nullptr; object; object = object->Parent()) {
            auto* around = object->Find<TouchTarget>();
            if (around && around->Wheel(event.amount)) break;
        }
        return;
    }
    if (event.pointer != 0) return;
    if (event.kind == PointerDown) _pressPosition = _lastPosition = event.position;
    PointerEvent pointer{event.position, _pressPosition, event.position - _lastPosition};
    if (event.kind == PointerDown) Press(pointer);
    if (event.kind == PointerMove && _isDown) Move(pointer);
    if (event.kind == PointerUp && _isDown) Release(pointer);
    _lastPosition = event.position;
}

void Touches::Press(const PointerEvent& event) {
    Forget();
    _isDown = true;
    TouchTarget* target = FindTarget(event.position);
    if (!target) return;
    _pressed = _over = Held(target);
    for (Object* object = &target->GetObject(); object; object = object->Parent()) {
        auto* around = object->Find<TouchTarget>();
        if (!around || !around->TakesDrag()) continue;
        _drag = Held(around);
        break;
    }
    target->PointerDown(event);
}

void Touches::BeginDrag(const PointerEvent& event) {
    TouchTarget* drag = _drag.Get();
    if (!drag) return;
    float distance = Distance(event.position, event.pressPosition);
    if (distance <= (drag->DragsAtOnce() ? 0 : DRAG_DISTANCE)) return;
    _isDragging = true;
    TouchTarget* pressed = _pressed.Get();
    if (pressed && pressed != drag) {
        _pressed = Held();
        pressed->PointerUp(event);
    }
    if (_drag.Get() == drag) drag->BeginDrag(event);
}

void Touches::Hover(const PointerEvent& event) {
    TouchTarget* target = FindTarget(event.position);
    TouchTarget* before = _over.Get();
    _over = Held(target);
    if (before && before != target) before->PointerExit(event);
    if (TouchTarget* over = _over.Get()) over->PointerMove(event);
}

void Touches::Move(const PointerEvent& event) {
    if (!_isDragging) BeginDrag(event);
    if (_isDragging) {
        if (TouchTarget* drag = _drag.Get()) drag->Drag(event);
    }
    Hover(event);
}

void Touches::Release(const PointerEvent& event) {
    _isDown = false;
    TouchTarget* pressed = _pressed.Get();
    bool wasDragging = _isDragging;
    if (pressed) pressed->PointerUp(event);
    TouchTarget* below = FindTarget(event.position);
    if (!wasDragging) {
        if (below && below == _pressed.Get()) below->Click(event);
    } else if (TouchTarget* drag = _drag.Get()) {
        if (below && below != drag) below->Drop(event, drag->GetObject());
        if (TouchTarget* dropped = _drag.Get()) dropped->EndDrag(event);
    }
    if (!_isDown) Forget();
}
