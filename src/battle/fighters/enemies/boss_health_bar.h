#pragma once
#include "base/messenger.h"
#include "engine/delay.h"
#include "engine/tween.h"
#include "ui/progress_bar.h"

// The bar of the boss on the battle screen. It comes in once he was announced, and goes with him.
class BossHealthBar : public Component {
public:
    static constexpr float DEFEAT_SHOWN = 1.5f;  // seconds of the real clock: an empty bar is a trophy

    Part<ProgressBar> slider;
    Vector2 anchorStartPos;  // hidden
    Vector2 anchorEndPos;    // in its place

    void Init();  // for a new boss: full
    void OnHealthChange(float value);
    void ShowBossHealthAnim();
    void HideBossHealthAnim();

    void Bind() override;
    FIELDS(slider, anchorStartPos, anchorEndPos)

private:
    void ShowDefeat();
    Tween Slide(float from, float to, float seconds);

    UiRect* rectTransform = nullptr;
    DrawGroup* canvasGroup = nullptr;
    Tween _sequence;
    Delays::Ticket _leaving;
    bool _isDefeated = false;
};
