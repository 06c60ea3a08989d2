#pragma once
#include "battle/bonuses/effect_data.h"
#include "engine/template.h"

class PlayerBridge;

// Gives the bonuses of a pet's attack to the hero, and shows this for a moment.
class PetSkillTriggerEffect : public Component {
public:
    float effectShowActive = 0.5f;  // seconds

    void EnterStatus(PlayerBridge& hero, const std::vector<EffectData>& effects, int petInstanceId);
    FIELDS(effectShowActive)
};
