#include "core/text/tween_extension.h"

#include "core/text/utility_game.h"
#include "ui/extension.h"

Tween TweenExtension::DOUpdateCurrency(TextView& text, int from, int to) {
    return TweenValue(text.Life(), from, to, 0.5f,
                      [&text](int amount) { text.SetText(UtilityGame::ToSuffixString(amount, true)); });
}

Tween TweenExtension::DOShakeZ(Object& object, float duration, float angle, int vibrato) {
    return TweenShakeRotation(object, angle, vibrato, duration).SetEase(Ease::linear);
}

Tween TweenExtension::DOShow(Object& object, float duration, float startScale, float endScale) {
    Extension::Show(&object);
    object.SetScale(startScale);
    return TweenScale(object, {endScale, endScale}, duration).SetEase(Ease::out_back);
}
