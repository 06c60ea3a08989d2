#pragma once
#include "battle/fighters/hero/player_bridge.h"
#include "core/assets/path_service.h"
#include "core/assets/pool_service.h"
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
    PetSkillEffectData petSkillEffectData;  // at the level of its skill

    // After each spawn. It waits until a fight begins.
    void Initialize(PlayerBridge& owner, int levelPetSkill, const PetSkillConfigCsv& config);
    virtual void ToggleFightStatus(bool fight);
    void ResetTimer();
    void SetAnimMove(bool isMove);
    // Takes from the hero what its skill has given him.
    void RemoveEffects() const;

    void Bind() override;
    void Update(float seconds) override;
    FIELDS(attackAnim, idleAnim, moveAnim, attackEvent)

protected:
    virtual void Attack() {}

    CharacterBridge* GetTarget() const;
    // One hit of this strength, which lands on this enemy only, or on whomever it touches.
    DamageTransfer GetHit(float damage, CharacterBridge* target, bool canDealDameAll) const;
    float GetPetAttack() const {
        return ownerBridge->CharacterStatsBridge->GetPetAttackCalculated(petSkillEffectData.skillValue);
    }
    std::vector<EffectData> GetEffectActiveForEnemy() const { return GetEffects({EffectTarget::enemy}); }
    // What it throws or sets on fire. The last of them goes when the pet stops.
    template <class Projectile>
    Projectile& SpawnProjectile(Vector2 position) {
        Projectile& projectile =
            PoolService::Spawn<Projectile>(PoolType::PROJECTILE, PathService::GetPetProjectile(Id()),
                                           position, *ownerBridge->GetObject().Parent());
        _projectile = projectile.GetObject();
        return projectile;
    }
    int Id() const { return petSkillEffectData.id; }

    bool isFight = false;
    Handle<PlayerBridge> ownerBridge;

private:
    std::vector<EffectData> GetEffectActiveForHero() const {
        return GetEffects({EffectTarget::self, EffectTarget::hero});
    }
    std::vector<EffectData> GetEffects(std::initializer_list<EffectTarget> targets) const;
    void DoPetAttack();
    void TriggerSkillPet();
    void DeSpawnSkillPet();

    SkeletonView* _skeletonAnim = nullptr;
    TargetType _targetType = TargetType::CLOSEST_ENEMY;
    float _remainTime = 0;  // until its next attack
    Handle<PetSkillTriggerEffect> _petSkill;
    Handle<Object> _projectile;
};

// Helps its hero, and does nothing else.
class PetNormal : public PetBase {};
