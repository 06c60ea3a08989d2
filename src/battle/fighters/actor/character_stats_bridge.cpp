#include "battle/fighters/actor/character_stats_bridge.h"

#include "base/game.h"
#include "base/messenger.h"
#include "base/random.h"
#include "battle/bonuses/effect_helper.h"
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/mode/battle_messages.h"
#include "core/text/utility_game.h"

namespace {

float Rounded(float value) { return static_cast<float>(UtilityGame::ToInt(value)); }

}

void CharacterStatsBridge::InitStats(const Stats& stats) {
    _constantStats = stats;
    _currentStats = stats;
    _currentHealth = GetMaxHealth();
    _expectedHits.clear();
    _baseStatEffects.clear();
    _statEffects.clear();
    _valuePushInBoost = 0;
    _valueMirrorArmor = 0;
    _healingRate = 1;
    _bonusDameHero = 1;
    bool isHero = CharacterBridge->characterType == CharacterType::Player;
    characterHeathBar->Initialize(true, GetCurrentHealthInt(), isHero, true);
    SetDameTaken(1);
    ShowDefenseTxt();
}

// ---- health ----

int CharacterStatsBridge::GetCurrentHealthInt() const { return UtilityGame::ToInt(_currentHealth); }

float CharacterStatsBridge::GetCurrentHealthPercent() const {
    if (IsDead()) return 0;
    constexpr float steps = 100;
    auto percent = static_cast<float>(UtilityGame::ToInt(_currentHealth / GetMaxHealth() * steps));
    return std::clamp(percent, 1.0f, steps) / steps;
}

float CharacterStatsBridge::ReduceHealth(float value) {
    float absorbed = std::clamp(GetDefense(), 0.0f, value);
    if (absorbed > 0) {
        _currentStats.ReplaceStat(StatType::defense, GetDefense() - absorbed);
        ShowDefenseTxt();
    }
    if (value > absorbed) SetHealth(_currentHealth - (value - absorbed));
    return absorbed * _valueMirrorArmor;
}

void CharacterStatsBridge::CursedHealth(float value) {
    if (IsDead()) return;
    DameText::Spawn(*CharacterBridge).FillData(value, false, TypeDame::Cursed, false);
    float left = _currentHealth - value;
    SetHealth(left > 0 ? left : 1);
}

void CharacterStatsBridge::RegenHealthByAttack(float value) {
    if (CharacterBridge->IsReportedDead()) return;
    value = Rounded(value);
    DameText::Spawn(*CharacterBridge).FillData(value, true, TypeDame::Normal, false);
    SetHealth(std::min(_currentHealth + value, GetMaxHealth()));
}

float CharacterStatsBridge::RegenHealthByPercent(float fraction) {
    float amount = GetMaxHealth() * fraction;
    RegenHealthByAttack(amount);
    return amount;
}

void CharacterStatsBridge::RegenMaxHealth() {
    _expectedHits.clear();
    SetHealth(GetMaxHealth());
}

void CharacterStatsBridge::ChangePercentHealth(float fraction) {
    SetHealth(Rounded(GetMaxHealth() * fraction));
}

void CharacterStatsBridge::SetHealth(float health) {
    _currentHealth = health;
    OnChangeHealth(health, health / std::max(GetMaxHealth(), 1.0f));
}

// Shows at least 1 while the fighter lives.
void CharacterStatsBridge::OnChangeHealth(float, float fraction) {
    characterHeathBar->OnHealthChange(IsDead() ? 0 : std::max(GetCurrentHealthInt(), 1), fraction);
}

float CharacterStatsBridge::GetPredictionHealth() const {
    float expected = 0;
    for (const ExpectedHit& hit : _expectedHits) expected += hit.damage;
    return _currentHealth - std::max(expected - std::max(GetDefense(), 0.0f), 0.0f);
}

int CharacterStatsBridge::Expect(float damage) {
    _expectedHits.push_back({++_lastExpectation, damage});
    return _lastExpectation;
}

void CharacterStatsBridge::Forget(int expectation) {
    std::erase_if(_expectedHits, [&](const ExpectedHit& hit) { return hit.number == expectation; });
}

// ---- armour ----

void CharacterStatsBridge::ChangeDefense(float value) {
    float gain = Rounded(GetStat(StatType::defense_buff) * Rounded(value));
    WorldMessenger::Pub(GainShieldMessage{static_cast<int>(gain)});
    _currentStats.ReplaceStat(StatType::defense, std::min(GetDefense() + gain, MAX_DEFENSE_VALUE));
    ShowDefenseTxt();
}

void CharacterStatsBridge::ResetDefense() {
    characterHeathBar->ShowArmor();
    _currentStats.ReplaceStat(StatType::defense, 0);
    ShowDefenseTxt();
}

void CharacterStatsBridge::ShowDefenseTxt() {
    characterHeathBar->OnArmorChange(UtilityGame::ToInt(GetDefense()));
}

// ---- stats ----

void CharacterStatsBridge::ChangeSpeed(float fraction) {
    float speed = _constantStats.GetStat(StatType::move_speed) * (1 - fraction);
    _currentStats.ReplaceStat(StatType::move_speed, std::max(speed, 0.0f));
    WorldMessenger::Pub<GameplayScope>(CharacterChangeSpeed{});
}

void CharacterStatsBridge::FillDataEffects(const std::vector<EffectData>& baseStats,
                                           const std::vector<EffectData>& stats) {
    _baseStatEffects.insert(_baseStatEffects.end(), baseStats.begin(), baseStats.end());
    _statEffects.insert(_statEffects.end(), stats.begin(), stats.end());
    RefreshCurrentStats();
}

void CharacterStatsBridge::Change(std::vector<EffectData>& effects, const EffectData& effect, bool isOn) {
    if (isOn) {
        effects.push_back(effect);
    } else {
        auto known = std::ranges::find_if(effects, [&](const EffectData& other) {
            return other.effectTargetId == effect.effectTargetId && other.effectValue == effect.effectValue &&
                   other.effectCalculation == effect.effectCalculation;
        });
        if (known == effects.end()) return;
        effects.erase(known);
    }
    RefreshCurrentStats();
}

// Keeps the armour, and the share of the health that is left.
void CharacterStatsBridge::RefreshCurrentStats() {
    float fraction = GetCurrentHealthPercent(), defense = GetDefense();
    Stats base = EffectHelper::GetStatChangeFromEffects(_baseStatEffects, _constantStats);
    _currentStats = EffectHelper::GetStatChangeFromEffects(_statEffects, base);
    _currentStats.ReplaceStat(StatType::defense, defense);
    SetHealth(fraction * GetMaxHealth());
}

void CharacterStatsBridge::SetDameTaken(float value) {
    _dameTaken = std::max(value, 1.0f);
    characterHeathBar->ActiveEffectBonusDameTake(_dameTaken > 1);
}

// Draws a random number even if the hit cannot be critical, so that the following random numbers stay the
// same.
CharacterStatsBridge::Attack CharacterStatsBridge::GetAttackCalculated(float dameIn, bool isCheckCrit,
                                                                       bool isDameHero) const {
    float drawn = Single<Random>().Range(0.0001f, 1.0f);
    Attack attack{.isCritical = isCheckCrit && drawn <= GetStat(StatType::critical_chance)};
    float factor = attack.isCritical ? GetStat(StatType::critical_damage) : 1;
    if (isDameHero) factor *= _bonusDameHero;
    factor *= CharacterBridge->CharacterBuffSpecialStatsBridge->GetDameBonusFromMoney();
    attack.damage = Rounded(GetCurrentAttack() * factor * dameIn);
    return attack;
}

float CharacterStatsBridge::GetPetAttackCalculated(float dameIn) const {
    return Rounded(GetCurrentAttack() * dameIn * GetStat(StatType::pet_dmg));
}
