#pragma once
#include "battle/fighters/actor/character_stats_bridge.h"
#include "battle/fighters/enemies/boss_health_bar.h"

// BossHealthBar shows the health of a boss. Above the boss there is only its armour.
class EnemyBossStatsBridge : public CharacterStatsBridge {
public:
    void InitStats(const Stats& stats) override;

protected:
    void OnChangeHealth(float health, float fraction) override;

private:
    Handle<BossHealthBar> _healthBar;
};
