#pragma once
#include "engine/tween.h"
#include "ui/touch.h"

// Shows a part of content that is larger than itself. The content follows the finger, glides on and springs
// back at its ends. A DrawGroup has to clip it. Positions run from 0 to 1, up and to the right.
class ScrollView : public TouchTarget, public LayoutFollower {
public:
    Part<UiRect> content;  // anchored at its top left corner
    bool isHorizontal = false;
    bool isVertical = true;
    bool canScroll = true;  // by the player

    Vector2 Position() const;
    // Moves at once. The next layout repeats it, because the content may not have its size yet.
    void SetPosition(Vector2 position);
    float VerticalPosition() const { return Position().y; }
    void SetVerticalPosition(float position) { SetPosition({Position().x, position}); }

    // How much longer than the view the content is; never below 0.
    virtual Vector2 Excess() const;
    // Moves the content in this time, instead of a movement that is running; at once for 0 seconds.
    Tween TweenTo(Vector2 position, float seconds);
    void Stop();

    bool InterceptPress() override;
    bool TakesDrag() const override { return canScroll; }
    bool PrefersDrag(Vector2 way) const override;
    void BeginDrag(const PointerEvent&) override { _isHeld = true; }
    void Drag(const PointerEvent& event) override;
    void EndDrag(const PointerEvent&) override { _isHeld = false; }
    bool Wheel(float amount) override;

    void Enabled() override { Single<UiLayout>().Join(*this); }
    void Update(float seconds) override;
    void Disabled() override;
    bool FollowLayout() override;

    FIELDS(content, isHorizontal, isVertical, canScroll)

private:
    void MoveTo(Vector2 position);
    void MoveBy(Vector2 distance);
    // How far the content is pulled beyond its ends.
    Vector2 Beyond() const;

    Vector2 _speed;
    double _lastDrag = 0;
    bool _isHeld = false;
    Tween _tween;
    Vector2 _target;                 // where the tween ends
    std::optional<Vector2> _wanted;  // a position to set again after the next layout
};
