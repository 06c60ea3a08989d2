#include "battle/fighters/arms/weapon_effect_behaviour.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/fighters/arms/weapon_effect.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/text/utility_game.h"
#include "ui/camera_helper.h"
#include "words/money_drop_message.h"

namespace {

bool HasRank(const CharacterBridge& target, std::initializer_list<TypeEnemy> ranks) {
    auto* enemy = dynamic_cast<const EnemyBridge*>(&target);
    return enemy && std::ranges::count(ranks, enemy->TypeEnemyCheck) > 0;
}

void ShowHeal(CharacterBridge& healed, float amount) {
    constexpr float seconds = 1;
    WorldMessenger::Pub(HealHpMessage{UtilityGame::ToInt(amount)});
    GameplayHelper::SpawnVfx("arrow_up", healed.Place(), healed.GetObject(), seconds);
}

// ---- what stays on the target ----

class WeaponFreezeBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge& target) const override {
        if (HasRank(target, {TypeEnemy::ELITE, TypeEnemy::BOSS})) {
            float chance = ownerBridge->CharacterStatsBridge->GetStat(StatType::freeze_on_elite_or_boss);
            if (Single<Random>().Range(0.01f, 1.0f) > chance) return;
        }
        if (target.counterByType == CounterByType::FREEZE) return target.OnCountered();
        WeaponEffect::Apply({.type = WeaponEffectType::FREEZE, .duration = config.value}, target,
                            ownerBridge);
    }
};

class WeaponPoisonBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge& target) const override {
        constexpr float ticks = 6;
        float strength = ownerBridge->CharacterStatsBridge->GetStat(StatType::poison_damage);
        WeaponEffect::Apply(PoisonEffect::Of(std::max(config.value * strength / ticks, 1.0f)), target,
                            ownerBridge);
    }
};

class WeaponSlowBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge& target) const override {
        constexpr float usualSeconds = 2;
        if (config.value <= 0) return;
        float strength = ownerBridge->CharacterStatsBridge->GetStat(StatType::slow_multiplier);
        WeaponEffect::Apply({.type = WeaponEffectType::SLOW,
                             .value = strength / config.value,
                             .duration = config.duration > 0 ? config.duration : usualSeconds},
                            target, ownerBridge);
    }
};

// ---- what happens at once ----

class WeaponHealBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge&) const override {
        CharacterStatsBridge& stats = *ownerBridge->CharacterStatsBridge;
        float amount = stats.GetMaxHealth() * config.value * stats.HealingRate();
        if (auto armor = ownerBridge->CharacterBuffSpecialStatsBridge->DrawArmorFromHeal()) {
            stats.ChangeDefense(stats.GetMaxHealth() * *armor);
        }
        stats.RegenHealthByAttack(amount);
        ShowHeal(*ownerBridge, amount);
    }
};

class WeaponLifeStealBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge&) const override {
        CharacterStatsBridge& stats = *ownerBridge->CharacterStatsBridge;
        float amount = stats.GetStat(StatType::lifesteal_bonus) * damageTransfer.damage * config.value;
        stats.RegenHealthByAttack(amount);
        ShowHeal(*ownerBridge, amount);
    }
};

class WeaponShieldBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge& target) const override {
        target.CharacterStatsBridge->ChangeDefense(config.value);
    }
};

class WeaponCoinBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge& target) const override {
        WorldMessenger::Pub(MoneyDropMessage{
            .moneyType = MoneyType::gold,
            .valueEarn = static_cast<int>(config.value),
            .startPos = CameraHelper::WorldToScreenPoint(target.CharacterDamageBridge->HitPosition())});
    }
};

// Hurts the hero that uses the weapon.
class WeaponCursedBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenUse(CharacterBridge& player) const override {
        CharacterStatsBridge& stats = *player.CharacterStatsBridge;
        stats.CursedHealth(stats.GetMaxHealth() * config.value);
    }
};

class WeaponPushBackBehaviour : public WeaponEffectBehaviour {
    void ApplyEffectWhenDealDamage(CharacterBridge& target) const override {
        constexpr float seconds = 1;
        if (HasRank(target, {TypeEnemy::BOSS})) return;
        target.KnockBack(ownerBridge->CharacterStatsBridge->GetKnockBackValue() * config.value, seconds);
    }
};

}

std::unique_ptr<WeaponEffectBehaviour> WeaponEffectBehaviourHelper::GetWeaponEffectBehaviour(
    WeaponEffectType type) {
    switch (type) {
        case WeaponEffectType::FREEZE: return std::make_unique<WeaponFreezeBehaviour>();
        case WeaponEffectType::HEAL: return std::make_unique<WeaponHealBehaviour>();
        case WeaponEffectType::SHIELD: return std::make_unique<WeaponShieldBehaviour>();
        case WeaponEffectType::COIN: return std::make_unique<WeaponCoinBehaviour>();
        case WeaponEffectType::POISON: return std::make_unique<WeaponPoisonBehaviour>();
        case WeaponEffectType::LIFE_STEAL: return std::make_unique<WeaponLifeStealBehaviour>();
        case WeaponEffectType::SLOW: return std::make_unique<WeaponSlowBehaviour>();
        case WeaponEffectType::CURSED: return std::make_unique<WeaponCursedBehaviour>();
        case WeaponEffectType::PUSH_BACK: return std::make_unique<WeaponPushBackBehaviour>();
        case WeaponEffectType::NONE:
        case WeaponEffectType::ATTACK:
        case WeaponEffectType::BLAST: return nullptr;
    }
    return nullptr;
}

WeaponEffectBehaviours::WeaponEffectBehaviours(const std::vector<WeaponEffectConfig>& configs,
                                               const DamageTransfer& hit) {
    for (const WeaponEffectConfig& config : configs) {
        auto behaviour = WeaponEffectBehaviourHelper::GetWeaponEffectBehaviour(config.weaponEffectType);
        if (!behaviour) continue;
        behaviour->Initialize(config, hit);
        _behaviours.push_back(std::move(behaviour));
    }
}

void WeaponEffectBehaviours::ApplyEffectWhenDealDamage(CharacterBridge& target) const {
    for (const auto& behaviour : _behaviours) {
        if (behaviour->ownerBridge) behaviour->ApplyEffectWhenDealDamage(target);
    }
}

void WeaponEffectBehaviours::ApplyEffectWhenUse(CharacterBridge& player) const {
    for (const auto& behaviour : _behaviours) behaviour->ApplyEffectWhenUse(player);
}
