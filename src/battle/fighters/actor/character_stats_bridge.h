#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/character_heath_bar.h"
#include "words/stats.h"

// The stats, health and armour of a fighter. Also predicts the health that will be left after all hits that
// are under way.
class CharacterStatsBridge : public Bridge {
public:
    static constexpr float MAX_DEFENSE_VALUE = 999;

    Part<CharacterHeathBar> characterHeathBar;

    virtual void InitStats(const Stats& stats);

    // ---- health ----
    bool IsDead() const { return _currentHealth <= 0; }
    // True if the hits that are under way will kill the fighter. The hero then aims at other enemies.
    bool IsPredictDead() const { return GetPredictionHealth() <= 0; }
    float GetCurrentHealth() const { return _currentHealth; }
    int GetCurrentHealthInt() const;
    float GetCurrentHealthPercent() const;  // 0 only for the dead, otherwise 0.01 to 1
    float GetMaxHealth() const { return GetStat(StatType::health); }

    // Takes the damage from the armour first, then from the health. Returns the damage that mirror armour
    // sends back.
    float ReduceHealth(float value);
    // Takes health and ignores the armour, but leaves at least 1 point.
    void CursedHealth(float value);
    // Heals, and shows the amount. Does nothing once the death of the fighter has been reported.
    void RegenHealthByAttack(float value);
    float RegenHealthByPercent(float fraction);  // share of the maximum health; returns the amount
    void RegenMaxHealth();
    void ChangePercentHealth(float fraction);  // sets it to this share of the maximum
    void KeepLastHealth() { SetHealth(1); }
    void SetHealthToDeath() { ChangePercentHealth(0); }

    float GetPredictionHealth() const;
    // Counts a hit that is under way. Returns a number for Forget(), which removes the hit again.
    int Expect(float damage);
    void Forget(int expectation);

    // ---- armour ----
    float GetDefense() const { return GetStat(StatType::defense); }
    void ChangeDefense(float value);  // adds `value` times `defense_buff`
    void ResetDefense();
    void HideDefenseTxt() { characterHeathBar->HideArmor(); }

    // ---- stats ----
    const Stats& BaseStats() const { return _constantStats; }
    Stats& AllStats() { return _currentStats; }
    float GetStat(StatType stat) const { return _currentStats.GetStat(stat); }
    float GetAttackSpeed() const { return GetStat(StatType::attack_speed); }
    float GetCurrentAttack() const { return GetStat(StatType::attack); }
    float GetKnockBackValue() const { return GetStat(StatType::heavy_items_pushback) + _valuePushInBoost; }
    // Takes away this share of the walking speed. 0 restores it.
    void ChangeSpeed(float fraction);
    // The speed of the attack animation, 1 by default.
    float GetAttackSpeedAnim() const { return _attackSpeedAnim; }
    void SetAttackSpeedAnim(float value) { _attackSpeedAnim = value > 0 ? value : 1; }

    // ---- what bonuses change ----
    // Adds or removes an effect on a stat. Effects on base stats are applied first.
    void OnBaseStatEffectBuff(const EffectData& effect, bool isOn) { Change(_baseStatEffects, effect, isOn); }
    void OnStatEffectBuff(const EffectData& effect, bool isOn) { Change(_statEffects, effect, isOn); }
    // Adds all effects that the hero brings into the battle.
    void FillDataEffects(const std::vector<EffectData>& baseStats, const std::vector<EffectData>& stats);
    float ValuePushInBoost() const { return _valuePushInBoost; }  // added to `heavy_items_pushback`
    void SetValuePushInBoost(float value) { _valuePushInBoost = std::max(value, 0.0f); }
    float ValueMirrorArmor() const { return _valueMirrorArmor; }  // share of the absorbed damage
    void SetValueMirrorArmor(float value) { _valueMirrorArmor = std::max(value, 0.0f); }
    float HealingRate() const { return _healingRate; }
    void SetHealingRate(float value) { _healingRate = std::max(value, 1.0f); }
    float DameTaken() const { return _dameTaken; }
    void SetDameTaken(float value);
    float BonusDameHero() const { return _bonusDameHero; }  // factor for the hero's own throws
    void SetBonusDameHero(float value) { _bonusDameHero = std::max(value, 1.0f); }

    struct Attack {
        float damage = 0;
        bool isCritical = false;
    };
    // Calculates one hit with a weapon of this strength. Critical hits are random.
    virtual Attack GetAttackCalculated(float dameIn, bool isCheckCrit, bool isDameHero) const;
    float GetPetAttackCalculated(float dameIn) const;

    // ---- the bar above the fighter ----
    Vector2 HeathBarPos() const { return characterHeathBar->GetObject().WorldPosition(); }
    void OnActiveEffect(bool isActive, WeaponEffectType type) {
        characterHeathBar->ActiveEffect(isActive, type);
    }

    FIELDS(characterHeathBar)

protected:
    virtual void OnChangeHealth(float health, float fraction);
    void ShowDefenseTxt();

private:
    struct ExpectedHit {
        int number;
        float damage;
    };
    void SetHealth(float health);
    void Change(std::vector<EffectData>& effects, const EffectData& effect, bool isOn);
    void RefreshCurrentStats();

    Stats _constantStats;  // as set by InitStats()
    Stats _currentStats;
    std::vector<EffectData> _baseStatEffects;
    std::vector<EffectData> _statEffects;
    float _currentHealth = 0;
    float _attackSpeedAnim = 1;
    float _valuePushInBoost = 0;
    float _valueMirrorArmor = 0;
    float _healingRate = 1;
    float _dameTaken = 1;
    float _bonusDameHero = 1;
    int _lastExpectation = 0;  // never reset: old hits must not match new ones
    std::vector<ExpectedHit> _expectedHits;
};
