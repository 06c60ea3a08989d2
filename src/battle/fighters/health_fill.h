#pragma once
#include "engine/draw.h"
#include "engine/tween.h"

// A health bar in the world. Windows use ProgressBar instead.
class HealthFill : public Drawable {
public:
    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1; ends a running animation
    // Animates the change: lost health stays visible in a light colour for a moment, gained health fills up.
    void ShowChange(float value);

    void Bind() override;
    void Draw(DrawList& list) const override;

    template <class F>
    void Fields(F& f) {
        f(_fillPicture, "fill");
        f(_size, "size");
        f(_value, "value");
    }

private:
    std::string _fillPicture = "ui/health_red";
    Vector2 _size{104, 22};
    float _value = 1;
    float _before = 0;  // value before the last hits, shown in a light colour
    const Sprite* _track = nullptr;
    const Sprite* _fill = nullptr;
    const Sprite* _light = nullptr;
    Tween _tween;
};
