#include "growth/pets/battle/pet_skill.h"

#include "battle/fighters/hero/player_bridge.h"
#include "core/assets/auto_hide_pooled_object.h"

void PetSkillTriggerEffect::EnterStatus(PlayerBridge& hero, const std::vector<EffectData>& effects,
                                        int petInstanceId) {
    hero.CharacterEffectBridge->AddEffects(effects, petInstanceId);
    GetObject().Find<AutoHidePooledObject>()->Initialize(effectShowActive);
}
