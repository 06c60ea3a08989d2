#pragma once
#include "battle/fighters/actor/damage_detector.h"
#include "battle/fighters/arms/base_weapon.h"
#include "battle/fighters/shots/base_bullet_component.h"
#include "core/assets/auto_hide_pooled_object.h"

class PlayerBridge;

// One of the hero's weapons in flight: carries its hit and decides what happens when it touches somebody.
class PlayerBullet : public Component {
public:
    static constexpr float LIFE_TIME = 1.25f;

    bool Initialize(const DamageTransfer& hit, PlayerBridge& player, const BaseWeapon& weapon);

    void Bind() override;
    void Disabled() override { damageTransfer.Settle(); }

protected:
    BaseBulletComponent* baseBulletComponent = nullptr;
    DamageTransfer damageTransfer;

private:
    AutoHidePooledObject* _autoHide = nullptr;
};

// Hurts the first enemy that it touches, whoever it was meant for.
class PlayerAttackBullet : public PlayerBullet {
public:
    void Enabled() override;

private:
    void OnEnterAction(IDamageable& damageable, CharacterBridge* character);
};
