#pragma once
#include "engine/draw.h"
#include "engine/tween.h"

// What is left of somebody's health: a track in the world that fills from the left. Windows have ProgressBar.
class HealthFill : public Drawable {
public:
    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1; ends a movement
    // What is lost stays light for a moment; what is won runs in.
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
    float _before = 0;  // what he had before the last hits
    const Sprite* _track = nullptr;
    const Sprite* _fill = nullptr;
    const Sprite* _light = nullptr;
    Tween _tween;
};
