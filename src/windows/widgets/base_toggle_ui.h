#pragma once
#include "core/sound/audio_utils.h"
#include "engine/tween.h"
#include "ui/toggle.h"

// The standard switch of the game. Its content can rise while it is on.
class BaseToggleUI : public Toggle {
public:
    OptionalPart<UiRect> content;
    AudioClipName soundClick = AudioClipName::button_click;
    bool isUpdatePos = true;

    void SetOnOff(bool isOn) { SetIsOn(isOn); }

    void Bind() override;
    void PointerDown(const PointerEvent& event) override;

    FIELDS_BEYOND(Toggle, content, soundClick, isUpdatePos)

protected:
    void Change(bool isOn) override;

private:
    void UpdatePos();

    Tween _tween;
};
