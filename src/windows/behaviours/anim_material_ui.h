#pragma once
#include "engine/draw.h"
#include "engine/tween.h"

// Lets a property of a picture pulse: "flash" or "alpha".
class AnimMaterialUI : public Component {
public:
    std::string nameParamChange;
    float valueStart = 0;
    float valueEnd = 1;
    float duration = 1;  // seconds of one way
    Part<SpriteView> currentImage;

    void ShowAnim();
    void CancelAnim();

    template <class F>
    void Fields(F& f) {
        f(nameParamChange, "nameParamChange");
        f(valueStart, "valueStart");
        f(valueEnd, "valueEnd");
        f(duration, "duration");
        f(currentImage, "currentImage");
    }

private:
    float* FindParameter() const;  // null for an unknown name

    float* _parameter = nullptr;  // while it pulses
    Tween _tween;
};
