#include "battle/fighters/enemies/boss_health_bar.h"

void BossHealthBar::OnHealthChange(float value) {
    constexpr float seconds = 0.5f;
    slider->TweenTo(std::clamp(value, 0.0f, 1.0f), seconds);
}
