#pragma once
#include "engine/tween.h"
#include "game/core/audio_utils.h"
#include "ui/toggle.h"

// The switch of the whole game. What lies on it may rise while it is on.
class BaseToggleUI : public Toggle {
public:
    Part<UiRect> content;
    AudioClipName soundClick = AudioClipName::button_click;
    bool isUpdatePos = true;

    void SetOnOff(bool isOn) { SetIsOn(isOn); }

    void Bind() override;
    void PointerDown(const PointerEvent&) override { AudioUtils::PlayUISound(soundClick).Forget(); }
    void Update(float seconds) override;

    template <class F>
    void Fields(F& f) {
        Toggle::Fields(f);
        f(content, "content");
        f(soundClick, "soundClick");
        f(isUpdatePos, "isUpdatePos");
    }

private:
    void UpdatePos();

    bool _isUp = false;
    Tween _tween;
};
