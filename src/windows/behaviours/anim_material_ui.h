#pragma once
#include "engine/draw.h"
#include "engine/tween.h"

// Makes a property of a picture pulse: "flash" or "alpha".
class AnimMaterialUI : public Component {
public:
    std::string nameParamChange;
    float valueStart = 0;
    float valueEnd = 1;
    float duration = 1;  // seconds from start to end
    OptionalPart<SpriteView> currentImage;

    void ShowAnim();
    void CancelAnim();

    FIELDS(nameParamChange, valueStart, valueEnd, duration, currentImage)

private:
    float* FindParameter() const;  // null for an unknown name

    float* _parameter = nullptr;  // while it pulses
    Tween _tween;
};
