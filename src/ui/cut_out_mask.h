#pragma once
#include "ui/touch.h"

// Darkens everything but one widget, wherever that lies and moves, and lets fingers through only there. Its
// own rectangle fills the screen.
class CutOutMask : public TouchTarget {
public:
    Color color{0x18 / 255.0f, 0x0C / 255.0f, 0x2A / 255.0f, 0.7f};
    Vector2 margin{12, 12};  // between the widget and the edge of the hole
    std::string hole = "ui/hole";

    // Without one, or while it is hidden, there is no hole.
    void SetTarget(UiRect* target) { _target = target; }
    // In its own units; of no size when there is none.
    Rect Hole() const;

    bool Covers(Vector2 point) const override { return !Hole().Contains(point); }
    void Bind() override;

    FIELDS(color, margin, hole)

private:
    class View;

    Handle<UiRect> _target;
};
