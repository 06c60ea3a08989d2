#pragma once
#include "engine/tween.h"
#include "core/sound/audio_utils.h"
#include "ui/toggle.h"

// The switch of the whole game. What lies on it may rise while it is on.
class BaseToggleUI : public Toggle {
public:
    Part<UiRect> content;
    AudioClipName soundClick = AudioClipName::button_click;
    bool isUpdatePos = true;

    void SetOnOff(bool isOn) { SetIsOn(isOn); }

    void Bind() override;
    void PointerDown(const PointerEvent& event) override;

    template <class F>
    void Fields(F& f) {
        Toggle::Fields(f);
        f(content, "content");
        f(soundClick, "soundClick");
        f(isUpdatePos, "isUpdatePos");
    }

protected:
    void Change(bool isOn) override;

private:
    void UpdatePos();

    Tween _tween;
};
