#include "battle/fighters/arms/weapon_effect.h"

#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/weapons/weapon_service.h"
#include "core/assets/path_service.h"

void WeaponEffect::Apply(const Strength& strength, CharacterBridge& target, Handle<CharacterBridge> source) {
    if (CharacterBridge::IsGone(target)) return;
    CharacterEffectBridge& effects = *target.CharacterEffectBridge;
    int most = Single<WeaponService>().GetMaxStackWeapon(strength.type);
    if (WeaponEffect* first = effects.FindEffectWeapon(strength.type);
        first && effects.CountEffectWeapon(strength.type) >= most) {
        return first->OnUpdateEffect(strength);
    }
    PoolService::Spawn<WeaponEffect>(PoolType::WEAPON, PathService::GetWeaponEffectPath(strength.type),
                                     target.Place(), *target.GetObject().Parent())
        .Initialize(strength, target, source);
}

void WeaponEffect::Initialize(const Strength& strength, CharacterBridge& newTarget,
                              Handle<CharacterBridge> source) {
    _strength = strength;
    _currentInterval = 0;
    _isStopped = false;
    target = newTarget;
    sourceEffect = source;
    _dameTakenBonus = source ? source->CharacterBuffSpecialStatsBridge->GetEffectBonusDame(strength.type) : 0;
    target->CharacterDamageBridge->ChangeDameTaken(_dameTakenBonus);
    target->CharacterEffectBridge->AddEffectWeapon(*this);
    target->CharacterStatsBridge->OnActiveEffect(true, strength.type);
    if (ManagerModeBase* mode = ManagerModeBase::instance()) mode->WeaponEffectManager.AddEffect(*this);
    EnterEffect();
    Follow();
}

void WeaponEffect::OnUpdateEffect(const Strength& strength) {
    _currentInterval = 0;
    _strength.duration = std::max(_strength.duration, strength.duration);
    _strength.interval = strength.interval;
}

void WeaponEffect::Update(float seconds) {
    if (_strength.type == WeaponEffectType::NONE) return;  // has no target, for example in a picture
    if (CharacterBridge::IsGone(target)) return OnExit();
    if (_isStopped) return;
    Follow();
    LifeHandle life = Life();
    _currentInterval += seconds;
    if (_strength.interval > 0 && _currentInterval >= _strength.interval) {
        _currentInterval = 0;
        OnTriggerInterval();
    }
    _strength.duration -= seconds;
    if (life.Exists() && _strength.duration <= 0) OnExit();
}

void WeaponEffect::Follow() {
    bool isIce = _strength.type == WeaponEffectType::FREEZE;
    GetObject().SetWorldPosition(isIce ? target->freezePosition->WorldPosition()
                                       : target->CharacterDamageBridge->HitPosition());
}

void WeaponEffect::OnExit() {
    if (target && CharacterBridge::IsGone(target) && !CharacterBridge::IsGone(sourceEffect) &&
        ManagerModeBase::IsFightRunning()) {
        OnTargetDead();
    }
    DespawnEffect();
}

void WeaponEffect::DespawnEffect() {
    if (target) {
        target->CharacterEffectBridge->RemoveEffectWeapon(*this);
        target->CharacterDamageBridge->ChangeDameTaken(-_dameTakenBonus);
        LeaveEffect();
        bool hasMore = target->CharacterEffectBridge->FindEffectWeapon(_strength.type);
        target->CharacterStatsBridge->OnActiveEffect(hasMore, _strength.type);
    }
    if (ManagerModeBase* mode = ManagerModeBase::instance()) mode->WeaponEffectManager.RemoveEffect(*this);
    PoolService::Despawn(GetObject());
}

// ---- ice ----

void FreezeEffect::EnterEffect() {
    GetObject().SetScale(target->freezePosition->Scale());
    target->Actions().freeze = true;
}

void FreezeEffect::OnUpdateEffect(const Strength& strength) {
    auto* enemy = dynamic_cast<EnemyBridge*>(target.Get());
    if (!enemy || !enemy->IsBoss()) WeaponEffect::OnUpdateEffect(strength);
}

void FreezeEffect::ResumeEffect() {
    WeaponEffect::ResumeEffect();
    target->Actions().freeze = true;
}

// ---- poison ----

void PoisonEffect::OnTriggerInterval() {
    target->CharacterDamageBridge->TakeDamage(
        DamageTransfer(GetStrength().value, false, nullptr, nullptr, true, TypeDame::Poison));
    if (!CharacterBridge::IsGone(target) && !CharacterBridge::IsGone(sourceEffect)) Execute();
}

void PoisonEffect::Execute() {
    float threshold = sourceEffect->CharacterBuffSpecialStatsBridge->bonuses.PercentHealthToPoisonKill;
    CharacterStatsBridge& stats = *target->CharacterStatsBridge;
    if (threshold <= 0 || threshold < stats.GetCurrentHealthPercent()) return;
    DameText::Spawn(*target, stats.HeathBarPos()).FillData("Execute", DameText::POISON);
    stats.SetHealthToDeath();
}

void PoisonEffect::OnTargetDead() {
    CharacterBuffSpecialStatsBridge& buffs = *sourceEffect->CharacterBuffSpecialStatsBridge;
    if (buffs.CheckCanSpawnPoisionAoe()) SpawnCloud();
    ManagerModeBase* mode = ManagerModeBase::instance();
    if (!buffs.bonuses.IsPoisionSpread || !mode) return;
    CharacterBridge* next = GameplayHelper::FindClosestEnemyToEnemy(mode->enemies, target.Get());
    if (next) Apply(Of(GetStrength().value), *next, sourceEffect);
}

void PoisonEffect::SpawnCloud() {
    constexpr float seconds = 2;
    DamageTransfer hit(0, false, sourceEffect, nullptr, true, TypeDame::Poison);
    float strength = sourceEffect->CharacterBuffSpecialStatsBridge->bonuses.SpawnPoisionAoe.damePoisionAoe;
    Vector2 place{target->CharacterDamageBridge->HitPosition().x, sourceEffect->Place().y};
    PoolService::Spawn<DameEffectAoe>(PoolType::WEAPON,
                                      PathService::GetEffectAoePath(WeaponEffectType::POISON), place,
                                      *target->GetObject().Parent())
        .Init(hit, {{{WeaponEffectType::POISON, strength, 0}}, hit}, seconds);
}
