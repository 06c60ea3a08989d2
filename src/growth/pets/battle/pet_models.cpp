#include "growth/pets/battle/pet_models.h"

#include "base/random.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/text/utility_game.h"
#include "growth/pets/battle/pet_bullet.h"

namespace {

bool IsDrawn(float chance) { return Single<Random>().Range(0.001f, 1.0f) <= chance; }

}

// ---- shooters ----

void PetFireProjectile::Fire(float damage, std::vector<EffectData> effectsToEnemy) {
    CharacterBridge* target = GetTarget();
    if (!target) return;
    auto& bullet = SpawnProjectile<PetBullet>(posFire->WorldPosition());
    bullet.Initialize(GetHit(damage, target, true), *target, GetObject().InstanceId(),
                      std::move(effectsToEnemy));
    if (IsActiveSpecialEffect()) {
        bullet.InitEffectWhenDealDame(petSkillEffectData.skillDameValue, petSkillEffectData.skillInterval);
    }
}

bool PetFireProjectile::IsActiveSpecialEffect() const {
    float chance = petSkillEffectData.skillValueSpecial;
    if (chance <= 0) return false;
    return IsDrawn(chance + ownerBridge->CharacterStatsBridge->GetStat(StatType::pet_cast_skill_chance));
}

void Pet7::Attack() {
    const CharacterStatsBridge& hero = *ownerBridge->CharacterStatsBridge;
    Fire(hero.GetAttackCalculated(petSkillEffectData.skillValue, false, false).damage, {});
    std::vector<EffectData> effects = GetEffectActiveForEnemy();
    for (const auto& [id, enemy] : ManagerModeBase::instance()->enemies) {
        enemy->CharacterEffectBridge->AddEffects(effects, GetObject().InstanceId());
    }
}

// ---- fire ----

void Pet23::ToggleFightStatus(bool fight) {
    PetBase::ToggleFightStatus(fight);
    _numberCastSkill = 1;
}

Task<> Pet23::CastSkill() {
    constexpr float TIME_BETWEEN_CAST_SKILL = 0.5f;
    constexpr int MAX_NUMBER_CAST_SKILL = 3;
    int count = _numberCastSkill;
    _numberCastSkill = std::min(count + 1, MAX_NUMBER_CAST_SKILL);
    for (int index = 0; index < count; ++index) {
        if (index > 0) co_await Seconds(TIME_BETWEEN_CAST_SKILL, Life());
        if (isFight) Explode();
    }
}

// Part of the damage is a share of the target's present health.
void Pet23::Explode() {
    constexpr float seconds = 0.5f;
    CharacterBridge* target = GetTarget();
    if (!target) return;
    float part =
        petSkillEffectData.skillValueSpecial * ownerBridge->CharacterStatsBridge->GetStat(StatType::pet_dmg);
    int burnt = UtilityGame::ToInt(target->CharacterStatsBridge->GetCurrentHealth() * part);
    SpawnProjectile<DameEffectAoe>(target->CharacterDamageBridge->HitPosition())
        .Init(GetHit(GetPetAttack() + static_cast<float>(burnt), target, false), {}, seconds);
}

void Pet24::Attack() {
    constexpr float radius = 5;
    SpawnProjectile<SkillCounterAttack>(GetObject().WorldPosition())
        .Initialize(GetHit(GetPetAttack(), nullptr, true), radius);
}

// ---- ice ----

void Pet25::Attack() {
    constexpr float seconds = 0.5f;
    const ManagerModeBase& mode = *ManagerModeBase::instance();
    GameplayHelper::SpawnVfx(PathService::GetPetProjectile(Id()),
                             ownerBridge->Place() + Vector2{rangeSpawn, 0}, *mode.enemyTransParent, seconds);
    WeaponEffectBehaviours ice({{WeaponEffectType::FREEZE, petSkillEffectData.skillDameValue, 0}},
                               DamageTransfer(ownerBridge.Get()));
    std::vector<Handle<CharacterBridge>> targets;
    for (const auto& [id, enemy] : mode.enemiesInAttackRange) targets.emplace_back(enemy);
    for (const Handle<CharacterBridge>& target : targets) {
        if (CharacterBridge::IsGone(target)) continue;
        if (CanExecute(*target)) {
            Execute(*target);
        } else {
            ice.ApplyEffectWhenDealDamage(*target);
        }
    }
}

bool Pet25::CanExecute(const CharacterBridge& enemy) const {
    return ManagerModeBase::instance()->canHypnosis && !static_cast<const EnemyBridge&>(enemy).IsBoss() &&
           IsDrawn(petSkillEffectData.skillValueSpecial);
}

void Pet25::Execute(CharacterBridge& enemy) {
    constexpr float seconds = 0.75f;
    constexpr std::string_view color = "#3FBBFD";
    GameplayHelper::SpawnVfx(std::string(PathConstants::FREEZE_INSTANT_KILL),
                             enemy.CharacterDamageBridge->HitPosition(), *enemy.GetObject().Parent(),
                             seconds);
    DameText::Spawn(enemy, enemy.CharacterStatsBridge->HeathBarPos()).FillData("Execute", color);
    enemy.CharacterStatsBridge->SetHealthToDeath();
}

// ---- hypnosis ----

void Pet26::Attack() { ManagerModeBase::instance()->HypnosisEnemy(); }
