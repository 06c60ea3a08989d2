#pragma once
#include "battle/fighters/actor/damage_detector.h"
#include "battle/fighters/shots/base_bullet_component.h"
#include "core/assets/auto_hide_pooled_object.h"

// Something that a fighter throws or shoots. It carries the hit and decides what happens when it touches a
// fighter.
class Bullet : public Component {
public:
    void Bind() override;
    void Disabled() override { damageTransfer.Settle(); }

protected:
    virtual void OnEnterAction(IDamageable& damageable, CharacterBridge& character) = 0;

    BaseBulletComponent* baseBulletComponent = nullptr;
    AutoHidePooledObject* autoHide = nullptr;
    DamageTransfer damageTransfer;
};
