#include "battle/fighters/actor/damage_detector.h"

#include "battle/fighters/actor/character_bridge.h"

void DamageDetector::ContactBegan(TriggerShape&, TriggerShape& other) {
    auto* damageable = other.GetObject().FindInParents<IDamageable>();
    if (damageable) OnEnterAction.Raise(*damageable, other.GetObject().FindInParents<CharacterBridge>());
}
