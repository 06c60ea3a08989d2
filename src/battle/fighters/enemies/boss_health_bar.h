#pragma once
#include "base/messenger.h"
#include "engine/delay.h"
#include "engine/tween.h"
#include "ui/progress_bar.h"

// The health bar of the boss on the battle screen. It appears after the boss was announced, and leaves after
// its death.
class BossHealthBar : public Component {
public:
    static constexpr float DEFEAT_SHOWN = 1.5f;  // seconds in real time that the empty bar stays

    Part<ProgressBar> slider;
    Vector2 anchorStartPos;  // position when hidden
    Vector2 anchorEndPos;    // position when shown

    void Init();  // for a new boss; the bar is full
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
