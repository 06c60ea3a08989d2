#include "game/windows/buttons/menu_button_ui.h"

void MenuButtonUI::SetStateButton(bool active) {
    constexpr float chosen = 1.65f, plain = 1.3f, seconds = 0.25f;
    if (nonClickObj) nonClickObj->SetActive(!active);
    if (onClickObj) onClickObj->SetActive(active);
    SetInteractable(!active);
    float scale = active ? chosen : plain;
    _tween.Kill();
    _tween = TweenScale(*iconRT, {scale, scale}, seconds).SetClock(TimeKind::Real);
    constexpr float lift = 46;
    iconRT->Find<UiRect>()->position.y = active ? lift : 0;
    Box()->size.x = active ? _activeWidth : _width;
}

void MenuButtonUI::Press() {
    onClickAction.Raise(*this);
    AudioUtils::PlayUISound(AudioClipName::button_click).Forget();
}
