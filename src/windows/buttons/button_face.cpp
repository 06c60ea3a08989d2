#include "windows/buttons/button_face.h"

ButtonFace& ButtonFace::Of(Object& button) {
    auto* face = button.Find<ButtonFace>();
    return face ? *face : button.Add<ButtonFace>();
}

void ButtonFace::Bind() {
    _image = GetObject().Find<SpriteView>();
    if (!_image) return;
    auto find = [](const std::string& picture, const Sprite* usual) {
        return picture.empty() ? usual : Single<AssetStorage>().FindSprite(picture);
    };
    _normalSprite = _image->sprite;
    _downSprite = find(_downPicture, _normalSprite);
    _disableSprite = find(_disablePicture, _normalSprite);
    _disableDownSprite = find(_disableDownPicture, _disableSprite);
}

const Sprite* ButtonFace::Pressed(const Sprite* up) const {
    return up == _normalSprite ? _downSprite : up == _disableSprite ? _disableDownSprite : up;
}

void ButtonFace::Show(const Sprite* sprite) {
    _upSprite = sprite;
    if (_image) _image->sprite = _isDown ? Pressed(sprite) : sprite;
}

void ButtonFace::Sink(bool isDown) {
    if (_isDown == isDown) return;
    _isDown = isDown;
    constexpr float depth = 4;
    if (_content) _content->position.y += isDown ? -depth : depth;
    if (_image) Show(isDown ? _image->sprite : _upSprite);
}

// Uses real time, so that the speed of the battle does not matter.
Tween ButtonFace::ScaleTo(float scale) {
    _tween.Kill();
    _tween = TweenScale(GetObject(), {scale, scale}, DURATION / 2).SetClock(TimeKind::Real);
    return _tween;
}

void ButtonFace::Press() {
    Sink(true);
    ScaleTo(_minScale);
}

void ButtonFace::Release() {
    if (!_isDown) return;
    Sink(false);
    ScaleTo(_maxScale).OnComplete([this] { ScaleTo(1); });
}

void ButtonFace::Refuse() {
    constexpr float distance = 10, seconds = 0.3f;
    constexpr int swings = 10;
    if (!_image || _image->sprite != _disableSprite || _disableSprite == _normalSprite) return;
    _shake.Kill(true);
    _shake = TweenShakePosition(GetObject(), distance, swings, seconds).SetClock(TimeKind::Real);
}

void ButtonFace::Disabled() {
    _shake.Kill(true);
    Sink(false);
    _tween.Kill();
    GetObject().SetScale(1);
}
