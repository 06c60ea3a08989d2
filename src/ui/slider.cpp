#include "ui/slider.h"

void Slider::Bind() {
    TouchTarget::Bind();
    _bar = GetObject().Find<ProgressBar>();
}

void Slider::SetValue(float value) {
    float before = Value();
    _bar->SetValue(value);
    MoveHandle();
    if (Value() != before) onValueChanged.Raise(Value());
}

float Slider::ValueAt(Vector2 position) const {
    const Rect& box = Box()->Box();
    return (GetObject().World().Inverse().Apply(position).x - box.x) / std::max(box.width, 1.0f);
}
