#include "windows/buttons/base_button_ui.h"

void BaseButtonUI::Bind() {
    _face = &ButtonFace::Of(GetObject());
    Button::Bind();
    if (!IsInteractable()) SetSprite(false);
}

void BaseButtonUI::SetInteractable(bool value, bool changeSprite, bool changeColor) {
    Button::SetInteractable(value);
    if (changeSprite) SetSprite(value);
    if (changeColor && TargetImage()) TargetImage()->color = value ? _normalColor : _disabledColor;
}

void BaseButtonUI::SetButtonName(std::string name) {
    if (_buttonNameTxt) _buttonNameTxt->SetText(std::move(name));
}

void BaseButtonUI::SetNoti(bool isShown) {
    if (_noti) _noti->SetActive(isShown);
}

void BaseButtonUI::Press() {
    Button::Press();
    PlaySound();
}
