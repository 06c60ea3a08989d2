#include "modes/tower/auto_play_toggle_ui.h"

#include "modes/tower/tower_service.h"

void AutoPlayToggleUI::Bind() {
    BaseToggleUI::Bind();
    _off = handle->position.x;
}

void AutoPlayToggleUI::Show() { SetIsOn(PlayerService::TowerService().IsAuto()); }

void AutoPlayToggleUI::Press() {
    PlayerService::TowerService().SetAuto(!IsOn());
    Show();
    Button::Press();
}

void AutoPlayToggleUI::Change(bool isOn) {
    constexpr float seconds = 0.1f;
    BaseToggleUI::Change(isOn);
    _slide.Kill();
    _slide = TweenValue(Life(), handle->position.x, isOn ? -_off : _off, seconds, [this](float x) {
                 handle->position.x = x;
             }).SetClock(TimeKind::Real);
}
