#pragma once
#include "engine/text.h"
#include "engine/tween.h"

// Movements that the whole game shares.
class TweenExtension {
public:
    // Counts an amount up or down.
    static Tween DOUpdateCurrency(TextView& text, int from, int to);
    static Tween DOShakeZ(Object& object, float duration, float angle, int vibrato);
    // Shows an object by letting it pop up to its size.
    static Tween DOShow(Object& object, float duration, float startScale, float endScale);
};
