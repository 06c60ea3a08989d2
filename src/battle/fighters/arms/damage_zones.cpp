#include "battle/fighters/arms/damage_zones.h"

#include "battle/fighters/mode/manager_mode_base.h"

// ---- all of them ----

void DamageZone::Bind() {
    collider2d->GetObject().Find<DamageDetector>()->OnEnterAction.Listen(
        *this, [this](IDamageable& damageable, CharacterBridge* character) {
            if (character) OnEnterAction(damageable, *character);
        });
}

void DamageZone::Disabled() {
    _hit.Settle();
    if (ManagerModeBase* mode = ManagerModeBase::instance()) mode->WeaponEffectManager.RemoveEffect(*this);
}

void DamageZone::Begin(const DamageTransfer& hit, WeaponEffectBehaviours behaviours, float seconds) {
    _hit = hit;
    isMeantForOne = static_cast<bool>(hit.SpecificTarget);
    _behaviours = std::move(behaviours);
    GetObject().Find<AutoHidePooledObject>()->Initialize(seconds);
    if (ManagerModeBase* mode = ManagerModeBase::instance()) mode->WeaponEffectManager.AddEffect(*this);
}

DamageTransfer DamageZone::HitFor(const CharacterBridge& character) const {
    bool isMeant = !isMeantForOne || _hit.SpecificTarget.Get() == &character;
    return isMeant ? _hit : DamageTransfer(_hit.damage * nerfDameBlast, _hit);
}

void DamageZone::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    bool isHit = Hit(damageable, HitFor(character));
    if (_hit.SpecificTarget.Get() == &character) _hit.Settle();
    if (isHit && !CharacterBridge::IsGone(character)) OnHit(character);
}

// ---- their kinds ----

void WeaponBlast::Initialize(const DamageTransfer& hit, float radius, WeaponEffectBehaviours behaviours) {
    constexpr float seconds = 0.1f;
    collider2d->radius = radius;
    Begin(hit, std::move(behaviours), seconds);
    isMeantForOne = true;
}

void WeaponBlast::OnHit(CharacterBridge& character) {
    DamageZone::OnHit(character);
    if (character.counterByType == CounterByType::BLAST) character.OnCountered();
}

void DameEffectAoe::Init(const DamageTransfer& hit, WeaponEffectBehaviours behaviours, float seconds) {
    Begin(hit, std::move(behaviours), seconds);
    if (timeInterval > 0) Single<Delays>().After(*this, timeInterval, [this] { Pulse(); });
}

bool DameEffectAoe::Hit(IDamageable& damageable, const DamageTransfer& hit) {
    return hit.damage > 1 ? damageable.TakeDamage(hit) : damageable.CanDealDamage(hit);
}

// Hits everything again that is still in the cloud.
void DameEffectAoe::Pulse() {
    collider2d->GetObject().SetActive(false);
    collider2d->GetObject().SetActive(true);
    Single<Delays>().After(*this, timeInterval, [this] { Pulse(); });
}

void SkillCounterAttack::Initialize(const DamageTransfer& hit, float radius) {
    collider2d->radius = radius;
    collider2d->GetObject().SetScale(1);
    TweenScale(collider2d->GetObject(), {scaleMax, scaleMax}, timeActive);
    Begin(hit, {}, timeActive);
}
