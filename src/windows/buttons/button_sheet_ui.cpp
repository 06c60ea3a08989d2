#include "windows/buttons/button_sheet_ui.h"

void ButtonSheetUI::Bind() {
    Button::Bind();
    ButtonSheetUI::SetStateButton(false);
}

void ButtonSheetUI::SetStateButton(bool active) {
    if (activeObj) activeObj->SetActive(active);
    if (inactiveObj) inactiveObj->SetActive(!active);
}

void ButtonSheetUI::Press() {
    onClickAction.Raise(*this);
    AudioUtils::PlayUISound(AudioClipName::button_click).Forget();
}

void ButtonSheetFundingUI::SetStateButton(bool active) {
    constexpr float seconds = 0.25f;
    ButtonSheetUI::SetStateButton(active);
    if (!active) buttonIndicator->SetActive(false);
    _tween.Kill();
    _tween = TweenValue(Life(), Box()->position.y, active ? ACTIVE_Y : INACTIVE_Y, seconds,
                        [this](float y) { Box()->position.y = y; })
                 .SetEase(Ease::linear)
                 .SetClock(TimeKind::Real);
    if (active) _tween.OnComplete([this] { buttonIndicator->SetActive(true); });
}
