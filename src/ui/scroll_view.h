#pragma once
#include "engine/tween.h"
#include "ui/touch.h"

// A window onto content that is larger than it: follows the finger, glides on, and springs back at its ends.
// Clip it with a DrawGroup. Positions run from 0 to 1, up and to the right.
class ScrollView : public TouchTarget {
public:
    Part<UiRect> content;  // hangs from the top left corner
    bool isHorizontal = false;
    bool isVertical = true;
    bool canScroll = true;  // by the player

    Vector2 Position() const;
    void SetPosition(Vector2 position);
    float VerticalPosition() const { return Position().y; }
    void SetVerticalPosition(float position) { SetPosition({Position().x, position}); }

    // How much longer than the view the content is; never below 0.
    Vector2 Excess() const;
    // Replaces the movement that is going on.
    Tween TweenTo(Vector2 position, float seconds);
    void Stop();

    bool TakesDrag() const override { return true; }
    void BeginDrag(const PointerEvent&) override;
    void PointerDown(const PointerEvent&) override { Stop(); }
    void Drag(const PointerEvent& event) override;
    void EndDrag(const PointerEvent& event) override;
    bool Wheel(float amount) override;
    void Update(float seconds) override;

    template <class F>
    void Fields(F& f) {
        f(content, "content");
        f(isHorizontal, "isHorizontal");
        f(isVertical, "isVertical");
    }

private:
    void MoveBy(Vector2 distance);
    // How far it is pulled beyond its ends.
    Vector2 Beyond() const;

    Vector2 _speed;
    bool _isHeld = false;
    Tween _tween;
};
