#include "windows/behaviours/ui_utils.h"

#include "engine/tween.h"

namespace {

// The running slide of a widget. The next one starts from where this one would have ended.
struct RunningFade : Component {
    Tween tween;
};

}

Vector2 UIUtils::GetDirection(FadeDirection direction) {
    switch (direction) {
        case FadeDirection::Left: return {-1, 0};
        case FadeDirection::Right: return {1, 0};
        case FadeDirection::Up: return {0, 1};
        case FadeDirection::Down: return {0, -1};
    }
    return {};
}

void UIUtils::FadeIn(DrawGroup& canvasGroup, UiRect& rectTransform, FadeDirection direction, float duration,
                     float distance) {
    Object& object = rectTransform.GetObject();
    auto* running = object.Find<RunningFade>();
    if (!running) running = &object.Add<RunningFade>();
    running->tween.Kill(true);

    Vector2 end = rectTransform.position, start = end + GetDirection(direction) * distance;
    rectTransform.position = start;
    canvasGroup.alpha = 0;
    canvasGroup.canTouch = false;
    running->tween = TweenValue(rectTransform.Life(), 0.0f, 1.0f, duration, [&, start, end](float part) {
        rectTransform.position = Lerp(start, end, ApplyEase(Ease::out_cubic, part));
        canvasGroup.alpha = ApplyEase(DEFAULT_EASE, part);
    });
    running->tween.SetEase(Ease::linear).SetClock(TimeKind::Real).OnComplete([&canvasGroup] {
        canvasGroup.canTouch = true;
    });
}
