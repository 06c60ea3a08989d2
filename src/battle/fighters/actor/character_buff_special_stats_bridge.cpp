#include "battle/fighters/actor/character_buff_special_stats_bridge.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/text/utility_game.h"
#include "words/feature_calls.h"

void CharacterBuffSpecialStatsBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    bonuses = {};
    ResetBuffEffect();
    if (characterBridge.characterType == CharacterType::Player) {
        WorldMessenger::Listen<EnemyDieMessage>(*this, [this](const EnemyDieMessage& message) {
            if (message.isKilled) AddNumberEnemyKill(1);
        });
    }
}

// ---- money ----

float CharacterBuffSpecialStatsBridge::GetDameBonusFromMoney() const {
    float factor = 1;
    for (const auto& [type, rule] : bonuses.dameFromMoney) {
        if (rule.numberMoneyNeed <= 0 || rule.percentDame <= 0) continue;
        int times = Single<FeatureCalls>().GetMoney(type) / rule.numberMoneyNeed;
        factor += std::min(rule.percentDame * static_cast<float>(times), rule.maxPercentDame);
    }
    return factor;
}

void CharacterBuffSpecialStatsBridge::CheckMoneyStartGame() const {
    for (const auto& [type, amount] : bonuses.moneyStartGame) {
        if (amount > 0) Single<FeatureCalls>().AddMoney(type, amount);
    }
}

// ---- healing ----

void CharacterBuffSpecialStatsBridge::AddNumberEnemyKill(int kills) {
    constexpr float seconds = 1;
    float share = 0;
    for (KillEnemyToHeal& rule : bonuses.killEnemyToHeal) {
        if (rule.numberEnemyNeedKill <= 0 || rule.percentHeal <= 0) continue;
        rule.numberEnemyKilled += kills;
        if (rule.numberEnemyKilled < rule.numberEnemyNeedKill) continue;
        rule.numberEnemyKilled -= rule.numberEnemyNeedKill;
        share += rule.percentHeal;
    }
    if (share <= 0) return;
    float healed = CharacterBridge->CharacterStatsBridge->RegenHealthByPercent(share);
    WorldMessenger::Pub(HealHpMessage{UtilityGame::ToInt(healed)});
    GameplayHelper::SpawnVfx("arrow_up", CharacterBridge->Place(), CharacterBridge->GetObject(), seconds);
}

std::optional<float> CharacterBuffSpecialStatsBridge::DrawArmorFromHeal() const {
    const ChangeHealRegenToArmor& rule = bonuses.changeHealRegenToArmor;
    if (rule.rateChange <= 0 || rule.percentChange <= 0) return {};
    if (Single<Random>().Range(0, 100) > rule.rateChange) return {};
    return rule.percentChange;
}

// ---- striking back ----

bool CharacterBuffSpecialStatsBridge::CanActiveSkillCounterAttack() const {
    float rate = bonuses.skillCounterAttack.rate;
    return rate > 0 && Single<Random>().Range(0.0001f, 1.0f) <= rate;
}

DamageTransfer CharacterBuffSpecialStatsBridge::LoadDameSkillCounterAttack() const {
    auto strength = static_cast<float>(bonuses.skillCounterAttack.baseDame);
    auto attack = CharacterBridge->CharacterStatsBridge->GetAttackCalculated(strength, true, false);
    return {attack.damage, attack.isCritical, CharacterBridge, nullptr, true, TypeDame::Normal};
}

// ---- poison ----

bool CharacterBuffSpecialStatsBridge::CheckCanSpawnPoisionAoe() {
    if (!bonuses.SpawnPoisionAoe.isActive || _nextCloud) return false;
    _nextCloud = Single<Delays>().After(*this, bonuses.SpawnPoisionAoe.timeCooldown, [] {});
    return true;
}

void CharacterBuffSpecialStatsBridge::ResetBuffEffect() {
    _nextCloud.Stop();
    _nextCloud = {};
}
