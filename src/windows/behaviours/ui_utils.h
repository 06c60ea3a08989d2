#pragma once
#include "base/enum_text.h"
#include "ui/ui_rect.h"

// The side that a widget comes from.
#define FADE_DIRECTIONS(X) X(Left, 0) X(Right, 1) X(Up, 2) X(Down, 3)
DEFINE_ENUM(FadeDirection, FADE_DIRECTIONS)

class UIUtils {
public:
    // Fades a widget in while it slides to its place. It cannot be touched before it has arrived.
    static void FadeIn(DrawGroup& canvasGroup, UiRect& rectTransform, FadeDirection direction, float duration,
                       float distance);
    static Vector2 GetDirection(FadeDirection direction);
};
