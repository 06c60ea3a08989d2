#pragma once
#include "ui/scroll_view.h"

// Covers one end of a list and fades the rows there, as long as more rows follow beyond it.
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
