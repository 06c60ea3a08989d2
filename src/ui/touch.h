#pragma once
#include "engine/input.h"
#include "ui/ui_rect.h"

struct PointerEvent {
    Vector2 position;  // units of the screen
    Vector2 pressPosition;
    Vector2 delta;  // since the last one
};

// Something that a finger can touch: by default the whole rectangle of its object. What lies below gets
// nothing. A press goes to the topmost target. It becomes a drag when the finger moves on, for the nearest
// target around it that takes drags; what was pressed is then let go, and no click follows. At the release a
// drag is first dropped on the target under the finger and then ended. Nothing reaches an object that was
// switched off, and a gesture ends for good with the object that it belongs to.
class TouchTarget : public Component {
public:
    virtual void PointerDown(const PointerEvent&) {}
    virtual void PointerUp(const PointerEvent&) {}  // wherever the finger is by then
    virtual void Click(const PointerEvent&) {}
    // The finger goes over it, also while it drags something else.
    virtual void PointerMove(const PointerEvent&) {}
    virtual void PointerExit(const PointerEvent&) {}

    virtual bool TakesDrag() const { return false; }
    virtual bool DragsAtOnce() const { return false; }  // with the first movement, however small
    virtual void BeginDrag(const PointerEvent&) {}
    virtual void Drag(const PointerEvent&) {}
    virtual void EndDrag(const PointerEvent&) {}
    virtual void Drop(const PointerEvent&, Object& dragged) {}
    virtual bool Wheel(float amount) { return false; }  // true when it was of use

    // Around the object; false lets the finger through.
    virtual bool Covers(Vector2 point) const;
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
    // Ends the running gesture without another call to anybody.
    void Forget();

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

    void Take(const InputEvent& event);
    void Press(const PointerEvent& event);
    void Move(const PointerEvent& event);
    void Release(const PointerEvent& event);
    void Hover(const PointerEvent& event);
    void BeginDrag(const PointerEvent& event);

    Held _pressed;
    Held _drag;
    Held _over;
    bool _isDown = false;
    bool _isDragging = false;
    Vector2 _pressPosition;
    Vector2 _lastPosition;
};
