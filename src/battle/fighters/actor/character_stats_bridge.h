#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/character_heath_bar.h"
#include "words/stats.h"

// A fighter's numbers, his health and armour, and what is expected to be left once all hits under way have
// landed.
class CharacterStatsBridge : public Bridge {
public:
    static constexpr float MAX_DEFENSE_VALUE = 999;

    Part<CharacterHeathBar> characterHeathBar;

    virtual void InitStats(const Stats& stats);

    // ---- health ----
    bool IsDead() const { return _currentHealth <= 0; }
    // Will be, by the hits that are under way: targets are chosen among the others.
    bool IsPredictDead() const { return GetPredictionHealth() <= 0; }
    float GetCurrentHealth() const { return _currentHealth; }
    int GetCurrentHealthInt() const;
    float GetCurrentHealthPercent() const;  // 0 only for the dead, else from 0.01 to 1
    float GetMaxHealth() const { return GetStat(StatType::health); }

    // The armour takes what it can. Gives what mirror armour sends back.
    float ReduceHealth(float value);
    // Costs health past all armour, but never the last point.
    void CursedHealth(float value);
    // Heals, and shows the number. Nobody is healed any more once his death is reported.
    void RegenHealthByAttack(float value);
    float RegenHealthByPercent(float fraction);  // of his whole health; gives the amount
    void RegenMaxHealth();
    void ChangePercentHealth(float fraction);  // has just that part of it left
    void KeepLastHealth() { SetHealth(1); }
    void SetHealthToDeath() { ChangePercentHealth(0); }

    float GetPredictionHealth() const;
    // A hit of so much damage sets out. Gives the number under which Forget gives its share back.
    int Expect(float damage);
    void Forget(int expectation);

    // ---- armour ----
    float GetDefense() const { return GetStat(StatType::defense); }
    void ChangeDefense(float value);  // times his defense_buff
    void ResetDefense();
    void HideDefenseTxt() { characterHeathBar->HideArmor(); }

    // ---- stats ----
    const Stats& BaseStats() const { return _constantStats; }
    Stats& AllStats() { return _currentStats; }
    float GetStat(StatType stat) const { return _currentStats.GetStat(stat); }
    float GetAttackSpeed() const { return GetStat(StatType::attack_speed); }
    float GetCurrentAttack() const { return GetStat(StatType::attack); }
    float GetKnockBackValue() const { return GetStat(StatType::heavy_items_pushback) + _valuePushInBoost; }
    // Loses that part of his speed; 0 gives it back.
    void ChangeSpeed(float fraction);
    // How fast the attack animation runs.
    float GetAttackSpeedAnim() const { return _attackSpeedAnim; }
    void SetAttackSpeedAnim(float value) { _attackSpeedAnim = value > 0 ? value : 1; }

    // ---- what bonuses change ----
    // An effect on one of his stats comes or goes. Those on base stats count first.
    void OnBaseStatEffectBuff(const EffectData& effect, bool isOn) { Change(_baseStatEffects, effect, isOn); }
    void OnStatEffectBuff(const EffectData& effect, bool isOn) { Change(_statEffects, effect, isOn); }
    // All that the hero brings along.
    void FillDataEffects(const std::vector<EffectData>& baseStats, const std::vector<EffectData>& stats);
    float ValuePushInBoost() const { return _valuePushInBoost; }  // on top of the way that he pushes others
    void SetValuePushInBoost(float value) { _valuePushInBoost = std::max(value, 0.0f); }
    float ValueMirrorArmor() const { return _valueMirrorArmor; }  // part of what his armour takes
    void SetValueMirrorArmor(float value) { _valueMirrorArmor = std::max(value, 0.0f); }
    float HealingRate() const { return _healingRate; }
    void SetHealingRate(float value) { _healingRate = std::max(value, 1.0f); }
    float DameTaken() const { return _dameTaken; }
    void SetDameTaken(float value);
    float BonusDameHero() const { return _bonusDameHero; }  // times what he throws himself
    void SetBonusDameHero(float value) { _bonusDameHero = std::max(value, 1.0f); }

    struct Attack {
        float damage = 0;
        bool isCritical = false;
    };
    // One hit with a weapon of this strength.
    virtual Attack GetAttackCalculated(float dameIn, bool isCheckCrit, bool isDameHero) const;
    float GetPetAttackCalculated(float dameIn) const;

    // ---- signs over his head ----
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

    Stats _constantStats;  // as he was spawned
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
    int _lastExpectation = 0;  // counts on over all his lives
    std::vector<ExpectedHit> _expectedHits;
};
