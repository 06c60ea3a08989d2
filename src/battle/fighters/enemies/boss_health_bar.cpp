#include "battle/fighters/enemies/boss_health_bar.h"

#include "battle/fighters/mode/battle_messages.h"

void BossHealthBar::Bind() {
    rectTransform = GetObject().Find<UiRect>();
    canvasGroup = GetObject().Find<DrawGroup>();
    WorldMessenger::Listen<ShowBossHealthMessage>(*this, &BossHealthBar::ShowBossHealthAnim);
}

void BossHealthBar::Init() {
    _isDefeated = false;
    slider->SetValue(1);
}

void BossHealthBar::OnHealthChange(float value) {
    constexpr float seconds = 0.5f;
    slider->TweenTo(std::clamp(value, 0.0f, 1.0f), seconds);
    if (value > 0 || std::exchange(_isDefeated, true)) return;
    HideBossHealthAnim();
    WorldMessenger::Pub(BossDefeatedMessage{});
}

// He may be dead before his announcement is over.
void BossHealthBar::ShowBossHealthAnim() {
    constexpr float seconds = 0.5f, roaring = 0.75f, filling = 0.4f;
    if (_isDefeated) return;
    GetObject().SetActive(true);
    slider->SetValue(0);
    slider->TweenTo(1, filling).SetDelay(roaring);
    Slide(0, 1, seconds);
}

void BossHealthBar::HideBossHealthAnim() {
    constexpr float seconds = 0.25f;
    if (GetObject().IsActive()) Slide(1, 0, seconds).OnComplete([this] { GetObject().SetActive(false); });
}

// From 0, out of sight, to 1.
Tween BossHealthBar::Slide(float from, float to, float seconds) {
    _sequence.Kill();
    _sequence = TweenValue(Life(), from, to, seconds, [this](float shown) {
        canvasGroup->alpha = shown;
        rectTransform->position = Lerp(anchorStartPos, anchorEndPos, shown);
    });
    return _sequence;
}
