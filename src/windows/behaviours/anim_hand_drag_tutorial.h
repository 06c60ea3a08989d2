#pragma once
#include "engine/draw.h"
#include "engine/tween.h"

// A hand that repeats a drag movement, or taps something. It follows the objects that it points to.
class AnimHandDragTutorial : public Component {
public:
    float moveDuration = 1.5f;
    float fadeDuration = 0.5f;
    float waitDuration = 1;

    void CreateAnimationSequence(Object& pointA, Object& pointB);
    void ShowTap(Object& target);  // moves up and down above it
    void StopAnimation();

    // The start and the end of the movement. A tap only has PointB().
    Object* PointA() const { return _from.Get(); }
    Object* PointB() const { return _to.Get(); }

    void Bind() override { _imageCanvasGroup = GetObject().Find<DrawGroup>(); }
    FIELDS(moveDuration, fadeDuration, waitDuration)

private:
    void MoveTo(float part);
    Tween Fade(float from, float to);

    Sequence _animFade;
    Tween _tap;
    Handle<Object> _from, _to;
    DrawGroup* _imageCanvasGroup = nullptr;
};
