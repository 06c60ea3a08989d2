#include "game/windows/buttons/base_button_ui.h"

void BaseButtonUI::Bind() {
    Button::Bind();
    _targetImage = GetObject().Find<SpriteView>();
    if (!_targetImage) return;
    _normalSprite = _targetImage->sprite;
    _disableSprite =
        _disablePicture.empty() ? _normalSprite : Single<AssetStorage>().FindSprite(_disablePicture);
    if (!_downPicture.empty()) _downSprite = Single<AssetStorage>().FindSprite(_downPicture);
    if (!IsInteractable()) SetSprite(false);
}

void BaseButtonUI::SetInteractable(bool value, bool changeSprite, bool changeColor) {
    constexpr Color normal, disabled{200 / 255.0f, 200 / 255.0f, 200 / 255.0f, 150 / 255.0f};
    Button::SetInteractable(value);
    if (changeSprite) SetSprite(value);
    if (changeColor && _targetImage) _targetImage->color = value ? normal : disabled;
}

void BaseButtonUI::SetSprite(bool interactable) { SetSprite(interactable ? _normalSprite : _disableSprite); }

void BaseButtonUI::SetSprite(const Sprite* sprite) {
    if (_targetImage) _targetImage->sprite = sprite;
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

// The lip goes under the finger and the content with it.
void BaseButtonUI::Sink(bool isDown) {
    if (_isDown == isDown) return;
    _isDown = isDown;
    constexpr float depth = 4;
    if (_content) _content->position.y += isDown ? -depth : depth;
    if (_downSprite && _targetImage && IsInteractable())
        _targetImage->sprite = isDown ? _downSprite : _normalSprite;
}

void BaseButtonUI::PointerDown(const PointerEvent&) {
    if (!IsInteractable()) return;
    Sink(true);
    _tween.Kill();
    _tween = TweenScale(GetObject(), {_minScale, _minScale}, DURATION / 2).SetClock(TimeKind::Real);
}

void BaseButtonUI::PointerUp(const PointerEvent&) {
    if (!IsInteractable() && !_isDown) return;
    Sink(false);
    _tween.Kill();
    _tween = TweenScale(GetObject(), {_maxScale, _maxScale}, DURATION / 2).SetClock(TimeKind::Real);
    _tween.OnComplete([this] {
        _tween = TweenScale(GetObject(), {1, 1}, DURATION / 2).SetClock(TimeKind::Real);
    });
}

void BaseButtonUI::Disabled() {
    Sink(false);
    _tween.Kill();
    GetObject().SetScale(1);
}
