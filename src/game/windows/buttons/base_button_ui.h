#pragma once
#include "engine/tween.h"
#include "game/core/audio_utils.h"
#include "ui/button.h"
#include "ui/label.h"

// The button of the whole game: gives way under the finger, pops back, clicks, and can look disabled. Layouts
// take it from the shared piece "button".
class BaseButtonUI : public Button {
public:
    static constexpr float DURATION = 0.15f;  // of press and release together

    Part<Label> _buttonNameTxt;
    Part<Object> _noti;     // the badge dot
    Part<UiRect> _content;  // sinks a little with the face
    AudioClipName soundClick = AudioClipName::button_click;

    SpriteView* TargetImage() const { return _targetImage; }

    // By default it also takes its disabled picture.
    void SetInteractable(bool value, bool changeSprite = true, bool changeColor = false);
    void SetSprite(bool interactable);
    void SetSprite(const Sprite* sprite);
    void SetButtonName(std::string name);
    void SetNoti(bool isShown);
    void PlaySound() const { AudioUtils::PlayUISound(soundClick).Forget(); }

    void Bind() override;
    void PointerDown(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;
    void Disabled() override;

    template <class F>
    void Fields(F& f) {
        Button::Fields(f);
        f(_buttonNameTxt, "_buttonNameTxt");
        f(_noti, "_noti");
        f(_content, "_content");
        f(_disablePicture, "_disableSprite");
        f(_downPicture, "_downSprite");
        f(_minScale, "_minScale");
        f(_maxScale, "_maxScale");
        f(soundClick, "soundClick");
    }

protected:
    void Press() override;

private:
    void Sink(bool isDown);

    float _minScale = 0.95f;
    float _maxScale = 1.05f;
    std::string _disablePicture;
    std::string _downPicture;

    SpriteView* _targetImage = nullptr;
    const Sprite* _normalSprite = nullptr;
    const Sprite* _disableSprite = nullptr;
    const Sprite* _downSprite = nullptr;
    bool _isDown = false;
    Tween _tween;
};
