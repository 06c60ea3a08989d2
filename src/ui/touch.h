#pragma once
#include "engine/input.h"
#include "ui/ui_rect.h"

struct PointerEvent {
    Vector2 position;  // units of the screen
    Vector2 pressPosition;
    Vector2 delta;  // since the last one
};

// Something that a finger can touch: by default the whole rectangle of its object. What lies below gets
// nothing. A press goes to the topmost target, or to the nearest one around it that takes presses. It becomes
// a drag when the finger moves on, for the nearest target around it that takes drags; what was pressed is
// then let go, and no click follows. At the release a drag is first dropped on what lies under the finger and
// then ended. Nothing reaches an object that was switched off, and a gesture ends for good with the object
// that it belongs to.
class TouchTarget : public Component {
public:
    static constexpr float FINGER = 96;  // a smaller place is hard to hit

    virtual bool TakesPress() const { return true; }
    // A finger went down on it or on something in it; true keeps the press from that.
    virtual bool InterceptPress() { return false; }
    virtual void PointerDown(const PointerEvent&) {}
    virtual void PointerUp(const PointerEvent&) {}  // wherever the finger is by then
    virtual void Click(const PointerEvent&) {}
    // The finger goes over it or over something in it, also while it drags something else.
    virtual void PointerMove(const PointerEvent&) {}
    virtual void PointerExit(const PointerEvent&) {}

    virtual bool TakesDrag() const { return false; }
    virtual bool DragsAtOnce() const { return false; }            // with the first movement, however small
    virtual bool PrefersDrag(Vector2 way) const { return true; }  // else one further out may take it
    virtual void BeginDrag(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&) {}
    virtual void EndDrag(const PointerEvent&) {}

    // True when it was of use; else it is offered to the next target around.
    virtual bool Drop(const PointerEvent&, Object& dragged) { return false; }
    virtual bool Wheel(float amount) { return false; }

    // Around the object; false lets the finger through.
    virtual bool Covers(Vector2 point) const;
    // Small ones also take what lands a little beside them, where no neighbour lies.
    virtual bool IsWidened() const { return false; }
    bool CoversWidened(Vector2 point) const;
    void Bind() override { _rect = GetObject().Find<UiRect>(); }

protected:
    UiRect* Box() const { return _rect; }

private:
    UiRect* _rect = nullptr;
};

// Keeps fingers from what lies below.
class TouchBlocker : public TouchTarget {};

// Brings what the player does with his first finger to the widgets. Other fingers do nothing.
class Touches {
public:
    static constexpr float DRAG_DISTANCE = 12;

    Touches();

    // The topmost target there, as it is drawn now.
    TouchTarget* FindTarget(Vector2 position) const;
    Object* Dragged() const;

private:
    // One activation of a target: later ones are somebody else's.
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
    using Around = std::vector<Held>;  // a target and those around it, from the inside out

    void Take(const InputEvent& event);
    void Press(const PointerEvent& event);
    void Move(const PointerEvent& event);
    void Release(const PointerEvent& event);
    // Without click or drop: the window went away, or its release was never heard of.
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

    Around _below;  // where the finger went down
    Around _over;   // where it is now
    Held _pressed;
    Held _drag;
    bool _isDown = false;
    bool _isDragging = false;
    Vector2 _pressPosition;
    Vector2 _lastPosition;
};
