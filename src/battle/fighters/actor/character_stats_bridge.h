#pragma once
#include "battle/fighters/actor/bridge.h"
#include "words/stats.h"

// A fighter's numbers, his health, and what is expected to be left of it once all hits under way have landed.
class CharacterStatsBridge : public Bridge {
public:
    virtual void InitStats(const Stats& stats);

    // ---- health ----
    bool IsDead() const { return _currentHealth <= 0; }
    // Will be, by the hits that are under way: targets are chosen among the others.
    bool IsPredictDead() const { return GetPredictionHealth() <= 0; }
    float GetCurrentHealth() const { return _currentHealth; }
    int GetCurrentHealthInt() const;
    float GetCurrentHealthPercent() const;  // 0 only for the dead, else from 0.01 to 1
    float GetMaxHealth() const { return GetStat(StatType::health); }
    void ReduceHealth(float value);
    void RegenMaxHealth();
    void SetHealthToDeath();

    float GetPredictionHealth() const;
    // A hit of so much damage sets out. Gives the number under which Forget gives its share back.
    int Expect(float damage);
    void Forget(int expectation);

    // ---- stats ----
    const Stats& BaseStats() const { return _constantStats; }
    Stats& AllStats() { return _currentStats; }
    float GetStat(StatType stat) const { return _currentStats.GetStat(stat); }
    float GetAttackSpeed() const { return GetStat(StatType::attack_speed); }
    float GetCurrentAttack() const { return GetStat(StatType::attack); }
    // How fast the attack animation runs.
    float GetAttackSpeedAnim() const { return _attackSpeedAnim; }
    void SetAttackSpeedAnim(float value) { _attackSpeedAnim = value > 0 ? value : 1; }

    struct Attack {
        float damage = 0;
        bool isCritical = false;
    };
    // One hit with a weapon of this strength.
    virtual Attack GetAttackCalculated(float dameIn, bool isCheckCrit, bool isDameHero) const;

protected:
    virtual void OnChangeHealth(float health, float fraction) {}

private:
    struct ExpectedHit {
        int number;
        float damage;
    };

    Stats _constantStats;  // as he was spawned
    Stats _currentStats;
    float _currentHealth = 0;
    float _attackSpeedAnim = 1;
    int _lastExpectation = 0;  // counts on over all his lives
    std::vector<ExpectedHit> _expectedHits;
};
