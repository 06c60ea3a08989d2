#include "player/settings/setting_switch_button.h"

#include "core/sound/audio_utils.h"

void SettingSwitchButton::Initialize(bool value) {
    toggle->onValueChanged.Forget(*this);
    toggle->SetIsOn(value);
    MoveSprite(value);
    toggle->onValueChanged.Listen(*this, [this](bool isOn) { HandleOnClick(isOn); });
}

void SettingSwitchButton::HandleOnClick(bool value) {
    OnValueChange.Raise(value);
    AudioUtils::PlayUISound(AudioClipName::button_click).Forget();  // heard only if the sound is on now
    MoveSprite(value);
}

void SettingSwitchButton::MoveSprite(bool value) {
    _slide.Kill();
    UiRect* handle = handleImageRect.Get();
    _slide = TweenValue(Life(), handle->position, value ? _handlePosition * -1 : _handlePosition, duration,
                        [handle](Vector2 position) { handle->position = position; });
    _slide.SetClock(TimeKind::Real);
}
