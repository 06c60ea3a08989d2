#pragma once
#include "engine/text.h"
#include "engine/tween.h"

// Animations that the whole game uses.
class TweenExtension {
public:
    // Counts the number in a text up or down.
    static Tween DOUpdateCurrency(TextView& text, int from, int to);
    static Tween DOShakeZ(Object& object, float duration, float angle, int vibrato);
    // Shows an object, which pops up from one scale to the other.
    static Tween DOShow(Object& object, float duration, float startScale, float endScale);
};
