#include "windows/buttons/menu_button_ui.h"

void MenuButtonUI::SetStateButton(bool active) {
    constexpr float chosen = 1.65f, plain = 1.3f, lift = 46, seconds = 0.25f;
    if (nonClickObj) nonClickObj->SetActive(!active);
    if (onClickObj) onClickObj->SetActive(active);
    SetInteractable(!active);

    // The icon and the button grow together. The other buttons make room.
    struct Look {
        float scale, height, width;
    };
    UiRect& icon = *iconRT->Find<UiRect>();
    Look from{iconRT->Scale().x, icon.position.y, Box()->size.x};
    Look to = active ? Look{chosen, lift, _activeWidth} : Look{plain, 0, _width};
    _tween.Kill();
    _tween = TweenValue(Life(), 0.0f, 1.0f, seconds, [=, this, &icon](float part) {
                 iconRT->SetScale(Lerp(from.scale, to.scale, part));
                 icon.position.y = Lerp(from.height, to.height, part);
                 Box()->size.x = Lerp(from.width, to.width, part);
             }).SetClock(TimeKind::Real);
}

void MenuButtonUI::Press() {
    onClickAction.Raise(*this);
    AudioUtils::PlayUISound(AudioClipName::button_click).Forget();
}
