#pragma once
#include "base/event.h"
#include "ui/touch.h"

// Darkens everything but one widget, wherever that lies and moves, and lets fingers through only there. Its
// own rectangle fills the screen.
class CutOutMask : public TouchTarget {
public:
    Color color{0x18 / 255.0f, 0x0C / 255.0f, 0x2A / 255.0f, 0.7f};
    Vector2 margin{12, 12};  // between the widget and the edge of the hole
    std::string hole = "ui/hole";
    bool isClear = false;  // only knows where the hole would be: darkens nothing, and fingers go everywhere

    Event<> onClick;  // beside the hole

    // Without one, or while it is hidden, there is no hole.
    void SetTarget(const UiRect* target) { _target = target; }
    // In its own units; of no size when there is none.
    Rect Hole() const;
    Rect PlaceOf(const UiRect& widget) const;

    bool Covers(Vector2 point) const override { return !isClear && !Hole().Contains(point); }
    void Click(const PointerEvent&) override { onClick.Raise(); }
    void Bind() override;

    FIELDS(color, margin, hole)

private:
    class View;

    Handle<const UiRect> _target;
};
