#include "windows/buttons/reroll_button_ui.h"

void RerollButtonUI::ShowAnim() {
    HideAnim();
    GetObject().SetRotation(rotStat);
    Tween swing = TweenRotate(GetObject(), rotEnd, timeRot).SetLoops(numberLoop, true).SetEase(Ease::linear);
    Sequence sequence;
    sequence.Append(swing).AppendCallback([this] { GetObject().SetRotation(0); }).AppendInterval(timeDelay);
    _tweenAnim = sequence.Whole().SetLoops(-1);
}

void RerollButtonUI::HideAnim() {
    _tweenAnim.Kill();
    GetObject().SetRotation(0);
}
