#include "windows/behaviours/anim_hand_drag_tutorial.h"

#include "ui/ui_rect.h"

namespace {

// The position of some widgets is at an edge.
Vector2 MiddleOf(const Object& target) {
    const auto* rect = target.Find<UiRect>();
    return rect ? rect->WorldBox().Center() : target.WorldPosition();
}

}

void AnimHandDragTutorial::MoveTo(float part) {
    if (_from && _to) GetObject().SetWorldPosition(Lerp(MiddleOf(*_from), MiddleOf(*_to), part));
}

Tween AnimHandDragTutorial::Fade(float from, float to) {
    return TweenValue(Life(), from, to, fadeDuration,
                      [this](float alpha) { _imageCanvasGroup->alpha = alpha; });
}

void AnimHandDragTutorial::CreateAnimationSequence(Object& pointA, Object& pointB) {
    StopAnimation();
    _from = pointA;
    _to = pointB;
    MoveTo(0);
    _animFade = Sequence(Life());
    Tween way = TweenValue(Life(), 0.0f, 1.0f, moveDuration, [this](float part) { MoveTo(part); });
    _animFade.Append(way.SetEase(Ease::linear))
        .Append(Fade(1, 0))
        .AppendCallback([this] { MoveTo(0); })
        .AppendInterval(waitDuration)
        .Append(Fade(0, 1));
    _animFade.Whole().SetLoops(-1);
}

void AnimHandDragTutorial::ShowTap(Object& target) {
    constexpr float height = 100, seconds = 0.5f;
    StopAnimation();
    _to = target;
    _tap = TweenValue(Life(), 0.0f, height, seconds, [this](float above) {
        if (_to) GetObject().SetWorldPosition(MiddleOf(*_to) + Vector2{0, above});
    });
    _tap.SetEase(Ease::linear).SetLoops(-1, true);
}

void AnimHandDragTutorial::StopAnimation() {
    _animFade.Whole().Kill();
    _tap.Kill();
    _from = _to = nullptr;
    _imageCanvasGroup->alpha = 1;
}
