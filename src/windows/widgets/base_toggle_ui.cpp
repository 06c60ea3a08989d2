#include "windows/widgets/base_toggle_ui.h"

namespace {
float HeightOf(bool isOn) { return isOn ? 40 : 0; }
}

void BaseToggleUI::Bind() {
    Toggle::Bind();
    if (isUpdatePos && content) content->position.y = HeightOf(IsOn());
}

void BaseToggleUI::PointerDown(const PointerEvent& event) {
    Toggle::PointerDown(event);
    AudioUtils::PlayUISound(soundClick).Forget();
}

void BaseToggleUI::Change(bool isOn) {
    Toggle::Change(isOn);
    UpdatePos();
}

void BaseToggleUI::UpdatePos() {
    constexpr float seconds = 0.2f;
    if (!isUpdatePos || !content) return;
    _tween.Kill();
    _tween = TweenValue(Life(), content->position.y, HeightOf(IsOn()), seconds, [this](float y) {
                 content->position.y = y;
             }).SetClock(TimeKind::Real);
}
