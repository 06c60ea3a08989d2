#include "battle/fighters/enemies/boss_health_bar.h"

#include "battle/fighters/mode/battle_messages.h"

void BossHealthBar::Bind() {
    rectTransform = GetObject().Find<UiRect>();
    canvasGroup = GetObject().Find<DrawGroup>();
    WorldMessenger::Listen<ShowBossHealthMessage>(*this, &BossHealthBar::ShowBossHealthAnim);
}

void BossHealthBar::Init() {
    _isDefeated = false;
    _leaving.Stop();
    slider->SetValue(1);
}

void BossHealthBar::OnHealthChange(float value) {
    constexpr float seconds = 0.5f;
    if (value > 0) {
        slider->TweenTo(std::min(value, 1.0f), seconds);
    } else if (!std::exchange(_isDefeated, true)) {
        ShowDefeat();
        WorldMessenger::Pub(BossDefeatedMessage{});
    }
}

// Runs in real time, because the battle is in slow motion now.
void BossHealthBar::ShowDefeat() {
    constexpr float emptying = 0.12f, pixels = 6, shaking = 0.4f;
    constexpr int vibrato = 16;
    slider->TweenTo(0, emptying).SetClock(TimeKind::Real);
    if (!GetObject().IsActive()) return;
    TweenShakePosition(GetObject(), pixels, vibrato, shaking).SetClock(TimeKind::Real);
    _leaving = Single<Delays>().After(*this, DEFEAT_SHOWN, [this] { HideBossHealthAnim(); }, TimeKind::Real);
}

// Does nothing if the boss died during its announcement.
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
    _leaving.Stop();
    if (GetObject().IsActive()) Slide(1, 0, seconds).OnComplete([this] { GetObject().SetActive(false); });
}

// 0 is hidden, 1 is shown.
Tween BossHealthBar::Slide(float from, float to, float seconds) {
    _sequence.Kill();
    _sequence = TweenValue(Life(), from, to, seconds, [this](float shown) {
        canvasGroup->alpha = shown;
        rectTransform->position = Lerp(anchorStartPos, anchorEndPos, shown);
    });
    return _sequence;
}
