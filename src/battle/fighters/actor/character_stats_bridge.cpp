#include "battle/fighters/actor/character_stats_bridge.h"

#include "base/game.h"
#include "base/random.h"
#include "core/text/utility_game.h"

void CharacterStatsBridge::InitStats(const Stats& stats) {
    _constantStats = stats;
    _currentStats = stats;
    _currentHealth = GetMaxHealth();
    _expectedHits.clear();
}

int CharacterStatsBridge::GetCurrentHealthInt() const { return UtilityGame::ToInt(_currentHealth); }

float CharacterStatsBridge::GetCurrentHealthPercent() const {
    if (IsDead()) return 0;
    constexpr float steps = 100;
    auto percent = static_cast<float>(UtilityGame::ToInt(_currentHealth / GetMaxHealth() * steps));
    return std::clamp(percent, 1.0f, steps) / steps;
}

void CharacterStatsBridge::ReduceHealth(float value) {
    _currentHealth -= value;
    OnChangeHealth(_currentHealth, _currentHealth / std::max(GetMaxHealth(), 1.0f));
}

void CharacterStatsBridge::RegenMaxHealth() {
    _currentHealth = GetMaxHealth();
    _expectedHits.clear();
    OnChangeHealth(_currentHealth, 1);
}

void CharacterStatsBridge::SetHealthToDeath() {
    _currentHealth = 0;
    OnChangeHealth(0, 0);
}

float CharacterStatsBridge::GetPredictionHealth() const {
    float left = _currentHealth;
    for (const ExpectedHit& hit : _expectedHits) left -= hit.damage;
    return left;
}

int CharacterStatsBridge::Expect(float damage) {
    _expectedHits.push_back({++_lastExpectation, damage});
    return _lastExpectation;
}

void CharacterStatsBridge::Forget(int expectation) {
    std::erase_if(_expectedHits, [&](const ExpectedHit& hit) { return hit.number == expectation; });
}

// The number is always drawn, so that what cannot be critical does not change what follows.
CharacterStatsBridge::Attack CharacterStatsBridge::GetAttackCalculated(float dameIn, bool isCheckCrit,
                                                                       bool) const {
    float drawn = Single<Random>().Range(0.0001f, 1.0f);
    Attack attack{.isCritical = isCheckCrit && drawn <= GetStat(StatType::critical_chance)};
    float factor = attack.isCritical ? GetStat(StatType::critical_damage) : 1;
    attack.damage = static_cast<float>(UtilityGame::ToInt(GetCurrentAttack() * factor * dameIn));
    return attack;
}
