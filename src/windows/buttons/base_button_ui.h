#pragma once
#include "core/sound/audio_utils.h"
#include "ui/button.h"
#include "ui/label.h"
#include "windows/buttons/button_face.h"

// The standard button of the game. It shrinks under the finger, pops back, clicks, and can look disabled.
// Layouts use it as the shared piece "button".
class BaseButtonUI : public Button {
public:
    OptionalPart<Label> _buttonNameTxt;
    OptionalPart<Object> _noti;  // the badge dot
    AudioClipName soundClick = AudioClipName::button_click;

    SpriteView* TargetImage() const { return _face->Image(); }

    // By default, a disabled button also changes its picture.
    void SetInteractable(bool value, bool changeSprite = true, bool changeColor = false);
    void SetSprite(bool interactable) { _face->ShowEnabled(interactable); }
    void SetSprite(const Sprite* sprite) { _face->Show(sprite); }
    void SetButtonName(std::string name);
    void SetNoti(bool isShown);
    void PlaySound() const { AudioUtils::PlayUISound(soundClick).Forget(); }

    void Bind() override;

    FIELDS_BEYOND(Button, _buttonNameTxt, _noti, _normalColor, _disabledColor, soundClick)

protected:
    void Press() override;

private:
    ButtonFace* _face = nullptr;
    Color _normalColor;
    Color _disabledColor{200 / 255.0f, 200 / 255.0f, 200 / 255.0f, 150 / 255.0f};
};
