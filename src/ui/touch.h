#pragma once
#include "engine/input.h"
#include "ui/ui_rect.h"

struct PointerEvent {
    Vector2 position;  // in units of Screen
    Vector2 pressPosition;
    Vector2 delta;  // since the last event
};

// A widget that players can touch, by default in the whole rectangle of its object. Widgets below it get
// nothing.
//
// A press goes to the topmost target under the finger, or to the nearest one around it that takes presses.
// When the finger moves on, the press becomes a drag for the nearest target that takes drags; the pressed
// target is released and gets no click. When the finger is lifted, the target under it gets Drop(), then the
// dragged one EndDrag(). An inactive object gets nothing. A gesture is over when its object becomes inactive.
class TouchTarget : public Component {
public:
    static constexpr float FINGER = 96;  // units; a smaller target is hard to hit

    virtual bool TakesPress() const { return true; }
    // A finger went down on this target or on one inside it. True suppresses the press.
    virtual bool InterceptPress() { return false; }
    virtual void PointerDown(const PointerEvent&) {}
    virtual void PointerUp(const PointerEvent&) {}  // wherever the finger is then
    virtual void Click(const PointerEvent&) {}
    // The finger moves over this target or over one inside it, also during a drag.
    virtual void PointerMove(const PointerEvent&) {}
    virtual void PointerExit(const PointerEvent&) {}

    virtual bool TakesDrag() const { return false; }
    virtual bool DragsAtOnce() const { return false; }            // at the first movement, however small
    virtual bool PrefersDrag(Vector2 way) const { return true; }  // false: a target further out may take it
    virtual void BeginDrag(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&) {}
    virtual void EndDrag(const PointerEvent&) {}

    // Return true if the target has used it; otherwise the next target around it is asked.
    virtual bool Drop(const PointerEvent&, Object& dragged) { return false; }
    virtual bool Wheel(float amount) { return false; }

    // `point` is relative to the object. False lets the touch through.
    virtual bool Covers(Vector2 point) const;
    // True: if the target is small it also takes touches a little beside it, where no neighbour lies.
    virtual bool IsWidened() const { return false; }
    bool CoversWidened(Vector2 point) const;
    void Bind() override { _rect = GetObject().Find<UiRect>(); }

protected:
    UiRect* Box() const { return _rect; }

private:
    UiRect* _rect = nullptr;
};

// Keeps touches from the widgets below it.
class TouchBlocker : public TouchTarget {};

// Hands the touches of the first finger to the widgets. Other fingers do nothing.
class Touches {
public:
    static constexpr float DRAG_DISTANCE = 12;

    Touches();

    // The topmost target at this position, in the present drawing order.
    TouchTarget* FindTarget(Vector2 position) const;
    Object* Dragged() const;

private:
    // A target during one activation. Reads as null once the target was switched off, even if it is on again.
    class Held {
    public:
        Held() = default;
        explicit Held(TouchTarget* target)
            : _target(target), _activation(target ? target->GetObject().Activation() : 0) {}
        TouchTarget* Get() const {
            TouchTarget* target = _target.Get();
            return target && target->IsRunning() && target->GetObject().Activation() == _activation ? target
                                                                                                    : nullptr;
        }

    private:
        Handle<TouchTarget> _target;
        int _activation = 0;
    };
    using Around = std::vector<Held>;  // a target and the targets around it, from the inside out

    void Take(const InputEvent& event);
    void Press(const PointerEvent& event);
    void Move(const PointerEvent& event);
    void Release(const PointerEvent& event);
    // Ends the gesture without click or drop: the window was minimized, or the finger went up unnoticed.
    void Cancel();
    void Hover(const PointerEvent& event);
    Held DragFor(Vector2 way) const;
    void BeginDrag(const PointerEvent& event);
    void Drop(const PointerEvent& event, Object& dragged) const;
    void TurnWheel(const InputEvent& event) const;
    Around TargetsAt(Vector2 position) const;
    static TouchTarget* PressedOf(const Around& around);
    static void Tell(const Held& held, void (TouchTarget::*call)(const PointerEvent&),
                     const PointerEvent& event);

    Around _below;  // targets where the finger went down
    Around _over;   // targets where it is now
    Held _pressed;
    Held _drag;
    bool _isDown = false;
    bool _isDragging = false;
    Vector2 _pressPosition;
    Vector2 _lastPosition;
};
