#pragma once
#include "battle/bonuses/effect_data.h"
#include "engine/template.h"

class PlayerBridge;

// What a pet's attack does for its hero: he gets its bonuses, and for a moment everybody sees it.
class PetSkillTriggerEffect : public Component {
public:
    float effectShowActive = 0.5f;  // seconds

    void EnterStatus(PlayerBridge& hero, const std::vector<EffectData>& effects, int petInstanceId);
    FIELDS(effectShowActive)
};
