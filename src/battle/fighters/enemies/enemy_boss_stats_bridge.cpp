#include "battle/fighters/enemies/enemy_boss_stats_bridge.h"

#include "battle/fighters/mode/manager_mode_base.h"

void EnemyBossStatsBridge::InitStats(const Stats& stats) {
    CharacterStatsBridge::InitStats(stats);
    characterHeathBar->Initialize(true, GetCurrentHealthInt(), false, false);
    ShowDefenseTxt();
    ManagerModeBase* mode = ManagerModeBase::instance();
    _healthBar = mode ? mode->BossHealthBar : nullptr;
    if (_healthBar) _healthBar->Init();
}

void EnemyBossStatsBridge::OnChangeHealth(float, float fraction) {
    if (_healthBar) _healthBar->OnHealthChange(fraction);
}
