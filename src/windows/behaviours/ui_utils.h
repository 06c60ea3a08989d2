#pragma once
#include "base/enum_text.h"
#include "ui/ui_rect.h"

// The side of its place that a widget comes from.
#define FADE_DIRECTIONS(X) X(Left, 0) X(Right, 1) X(Up, 2) X(Down, 3)
DEFINE_ENUM(FadeDirection, FADE_DIRECTIONS)

class UIUtils {
public:
    // Lets a widget slide to its place while it appears; nothing in it can be touched before it is there.
    static void FadeIn(DrawGroup& canvasGroup, UiRect& rectTransform, FadeDirection direction, float duration,
                       float distance);
    static Vector2 GetDirection(FadeDirection direction);
};
