#pragma once
#include "battle/fighters/actor/character_stats_bridge.h"
#include "battle/fighters/enemies/boss_health_bar.h"

// A boss has his health on the screen's own bar; over his head there is only his armour.
class EnemyBossStatsBridge : public CharacterStatsBridge {
public:
    void InitStats(const Stats& stats) override;

protected:
    void OnChangeHealth(float health, float fraction) override;

private:
    Handle<BossHealthBar> _healthBar;
};
