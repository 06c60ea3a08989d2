#include "ui/progress_bar.h"

void ProgressBar::SetValue(float value) {
    _value = std::clamp(value, 0.0f, 1.0f);
    // Narrower than its height the fill would lose its round ends.
    float length = std::max(width * _value, fill->size.y);
    fill->size.x = length;
    fill->color.a = _value > 0 ? 1 : 0;
    fill->GetObject().SetPosition({(length - width) / 2, fill->GetObject().Position().y});
}
