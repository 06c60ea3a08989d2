#pragma once
#include "growth/pets/pet_service.h"
#include "player/unlock/unlock_condition.h"

// The condition for features that need a certain level of the summoner or of the trait builder.
template <::UnlockConditionType TYPE, class LevelUpMessage, int (PetService::*LEVEL)() const>
class PetLevelUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return TYPE; }
    bool IsMeetCondition() const override {
        return (PlayerService::PetService().*LEVEL)() >= data.conditionValue;
    }
    void RegisterEvent() override { Report<LevelUpMessage>(); }
};

using PetSummonUnlockCondition =
    PetLevelUnlockCondition<::UnlockConditionType::pet_summon, LevelUpSummonPetMessage,
                            &PetService::CurrentSummonerLevel>;
using PetBuildUnlockCondition =
    PetLevelUnlockCondition<::UnlockConditionType::pet_build, BuildPetLevelUpMessage,
                            &PetService::CurrentBuildLevel>;
