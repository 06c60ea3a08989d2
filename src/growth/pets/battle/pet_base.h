#pragma once
#include "battle/fighters/hero/player_bridge.h"
#include "engine/skeleton_view.h"
#include "growth/pets/battle/pet_skill.h"
#include "growth/pets/pet_config_data.h"

// A pet in battle. It stands beside its hero, and nobody can hurt it. Again and again it attacks, as soon as
// somebody is within the hero's reach. At the moment of its animation that matters it gives him the bonuses
// of its skill; what else it does then is up to its kind, which its template names.
class PetBase : public Component {
public:
    std::string attackAnim = "attack";
    std::string idleAnim = "idle";
    std::string moveAnim = "run";
    std::string attackEvent = "attackEvent";

    // After each spawn. It waits until a fight begins.
    void Initialize(PlayerBridge& owner, int levelPetSkill, const PetSkillConfigCsv& config);
    virtual void ToggleFightStatus(bool fight);
    void ResetTimer();
    void SetAnimMove(bool isMove);
    void DeSpawnSkillPet();
    // Takes from the hero what its skill has given him.
    void RemoveEffects() const;

    void Bind() override;
    void Update(float seconds) override;
    FIELDS(attackAnim, idleAnim, moveAnim, attackEvent)

protected:
    virtual void Attack() {}

    CharacterBridge* GetTarget() const;
    std::vector<EffectData> GetEffectActiveForEnemy() const;
    int Id() const { return petSkillEffectData.id; }

    bool isFight = false;
    PetSkillEffectData petSkillEffectData;  // at the level of its skill
    Handle<PlayerBridge> ownerBridge;

private:
    std::vector<EffectData> GetEffectActiveForHero() const;
    void DoPetAttack();
    void TriggerSkillPet();

    SkeletonView* _skeletonAnim = nullptr;
    TargetType _targetType = TargetType::CLOSEST_ENEMY;
    float _remainTime = 0;  // until its next attack
    Handle<PetSkillTriggerEffect> _petSkill;
};

// Helps its hero, and does nothing else.
class PetNormal : public PetBase {};
