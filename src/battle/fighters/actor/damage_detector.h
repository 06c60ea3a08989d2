#pragma once
#include "base/event.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/trigger.h"

// Reports what a shot, an area or an explosion touches: once, when the contact begins. To report everything
// that still touches it again, deactivate its object and activate it again.
class DamageDetector : public Component, public IContactListener {
public:
    Event<IDamageable&, CharacterBridge*> OnEnterAction;

    void ContactBegan(TriggerShape& mine, TriggerShape& other) override;
};
