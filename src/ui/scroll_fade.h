#pragma once
#include "ui/scroll_view.h"

// Lies over the lower end of a list and lets its last rows fade out while there are more below.
class ScrollFade : public Component {
public:
    void Bind() override {
        _list = GetObject().FindInParents<ScrollView>();
        _picture = GetObject().Find<SpriteView>();
    }
    void Update(float) override {
        constexpr float soonOver = 60;
        float below = _list->VerticalPosition() * _list->Excess().y;
        _picture->color.a = std::clamp(below / soonOver, 0.0f, 1.0f);
    }

private:
    ScrollView* _list = nullptr;
    SpriteView* _picture = nullptr;
};
