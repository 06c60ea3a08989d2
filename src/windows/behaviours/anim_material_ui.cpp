#include "windows/behaviours/anim_material_ui.h"

float* AnimMaterialUI::FindParameter() const {
    if (!currentImage) return nullptr;
    return nameParamChange == "flash"   ? &currentImage->flash
           : nameParamChange == "alpha" ? &currentImage->color.a
                                        : nullptr;
}

void AnimMaterialUI::ShowAnim() {
    CancelAnim();
    _parameter = FindParameter();
    if (!_parameter) return;
    *_parameter = valueStart;
    _tween = TweenValue(Life(), valueStart, valueEnd, duration, [this](float value) { *_parameter = value; })
                 .SetLoops(-1, true)
                 .SetEase(Ease::linear);
}

void AnimMaterialUI::CancelAnim() {
    if (!_parameter) return;
    _tween.Kill();
    *_parameter = valueStart;
}
