#pragma once
#include "base/event.h"
#include "ui/touch.h"

// Darkens the screen except for one widget, also while that widget moves, and lets touches through only
// there. Its own rectangle fills the screen.
class CutOutMask : public TouchTarget {
public:
    Color color{0x18 / 255.0f, 0x0C / 255.0f, 0x2A / 255.0f, 0.7f};
    Vector2 margin{12, 12};  // between the widget and the edge of the hole
    std::string hole = "ui/hole";
    bool isClear = false;  // darkens nothing and lets all touches through, but Hole() works

    Event<> onClick;  // a tap beside the hole

    // Without a target, or while it is inactive, there is no hole.
    void SetTarget(const UiRect* target) { _target = target; }
    // Relative to the mask; of size 0 if there is no hole.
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
