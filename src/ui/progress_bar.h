#pragma once
#include "engine/draw.h"

// A bar that fills from the left. The fill is a sliced picture on a child.
class ProgressBar : public Component {
public:
    Part<SpriteView> fill;
    float width = 0;  // of the full bar

    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1
    void Bind() override { SetValue(_value); }

    template <class F>
    void Fields(F& f) {
        f(fill, "fill");
        f(width, "width");
        f(_value, "value");
    }

private:
    float _value = 0;
};
