#pragma once
#include "base/event.h"
#include "ui/progress_bar.h"
#include "ui/touch.h"

// Lets players change the progress bar on the same object, by a tap or by dragging the handle.
class Slider : public TouchTarget {
public:
    Part<UiRect> handle;

    Event<float> onValueChanged;  // 0 to 1; only if the value changes

    float Value() const { return _bar->Value(); }
    void SetValue(float value);

    void Bind() override;
    void Created() override { MoveHandle(); }
    void Click(const PointerEvent& event) override { SetValue(ValueAt(event.position)); }
    bool TakesDrag() const override { return true; }
    bool PrefersDrag(Vector2 way) const override { return std::abs(way.x) > std::abs(way.y); }
    void Drag(const PointerEvent& event) override { SetValue(ValueAt(event.position)); }

    FIELDS(handle)

private:
    float ValueAt(Vector2 position) const;
    void MoveHandle() const { handle->anchorMin.x = handle->anchorMax.x = _bar->Value(); }

    ProgressBar* _bar = nullptr;
};
