#pragma once
#include "ui/scroll_view.h"

// Lies over an end of a list and lets the rows there fade out while there are more beyond.
class ScrollFade : public Component {
public:
    bool isUpper = false;

    void Bind() override {
        _list = GetObject().FindInParents<ScrollView>();
        _picture = GetObject().Find<SpriteView>();
    }
    void Update(float) override {
        constexpr float soonOver = 60;
        float part = isUpper ? 1 - _list->VerticalPosition() : _list->VerticalPosition();
        _picture->color.a = std::clamp(part * _list->Excess().y / soonOver, 0.0f, 1.0f);
    }

    FIELDS(isUpper)

private:
    ScrollView* _list = nullptr;
    SpriteView* _picture = nullptr;
};
