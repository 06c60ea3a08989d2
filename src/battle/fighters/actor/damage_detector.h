#pragma once
#include "base/event.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/trigger.h"

// Tells whom a shot, an area or an explosion touches: each once, when the contact begins. Switch its object
// off and on again to hear of those who are still there.
class DamageDetector : public Component, public IContactListener {
public:
    Event<IDamageable&, CharacterBridge*> OnEnterAction;

    void ContactBegan(TriggerShape& mine, TriggerShape& other) override;
};
