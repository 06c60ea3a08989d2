#include "game/windows/widgets/base_toggle_ui.h"

namespace {
float HeightOf(bool isOn) { return isOn ? 40 : 0; }
}

void BaseToggleUI::Bind() {
    Toggle::Bind();
    _isUp = IsOn();
    if (isUpdatePos && content) content->position.y = HeightOf(_isUp);
}

void BaseToggleUI::Update(float) {
    if (_isUp != IsOn()) UpdatePos();
}

void BaseToggleUI::UpdatePos() {
    constexpr float seconds = 0.2f;
    _isUp = IsOn();
    if (!isUpdatePos || !content) return;
    _tween.Kill();
    _tween = TweenValue(Life(), content->position.y, HeightOf(_isUp), seconds, [this](float y) {
                 content->position.y = y;
             }).SetClock(TimeKind::Real);
}
