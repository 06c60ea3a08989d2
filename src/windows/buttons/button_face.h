#pragma once
#include "engine/tween.h"
#include "ui/button.h"

// The look of a button and its movement under the finger: its edge goes down, and the content with it. Other
// widgets that can be pressed use it, too.
class ButtonFace : public Component, public PressAnswer {
public:
    static constexpr float DURATION = 0.15f;  // for press and release together

    static ButtonFace& Of(Object& button);  // from its layout, or else a new plain one

    SpriteView* Image() const { return _image; }
    void Show(const Sprite* sprite);
    void ShowEnabled(bool isEnabled) { Show(isEnabled ? _normalSprite : _disableSprite); }

    bool IsDown() const { return _isDown; }
    void Press() override;    // goes down and shrinks
    void Release() override;  // comes up and pops back
    void Refuse() override;   // shakes if it looks disabled
    void Sink(bool isDown);

    void Bind() override;
    void Disabled() override;

    template <class F>
    void Fields(F& f) {
        f(_content, "content");
        f(_downPicture, "downSprite");
        f(_disablePicture, "disableSprite");
        f(_disableDownPicture, "disableDownSprite");
        f(_minScale, "minScale");
        f(_maxScale, "maxScale");
    }

private:
    const Sprite* Pressed(const Sprite* up) const;
    Tween ScaleTo(float scale);

    OptionalPart<UiRect> _content;
    std::string _downPicture;
    std::string _disablePicture;
    std::string _disableDownPicture;
    float _minScale = 0.95f;
    float _maxScale = 1.05f;

    SpriteView* _image = nullptr;
    const Sprite* _normalSprite = nullptr;
    const Sprite* _downSprite = nullptr;
    const Sprite* _disableSprite = nullptr;
    const Sprite* _disableDownSprite = nullptr;
    const Sprite* _upSprite = nullptr;  // shown again when the button comes up
    bool _isDown = false;
    Tween _tween;
    Tween _shake;
};
