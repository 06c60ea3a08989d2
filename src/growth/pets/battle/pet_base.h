#pragma once
#include "battle/fighters/hero/player_bridge.h"
#include "core/assets/path_service.h"
#include "core/assets/pool_service.h"
#include "core/sound/audio_utils.h"
#include "engine/skeleton_view.h"
#include "growth/pets/battle/pet_skill.h"
#include "growth/pets/pet_config_data.h"

// A pet in battle. It stands beside its hero and cannot be attacked. While an enemy is within the hero's
// reach, it attacks at regular intervals. At a certain moment of the animation it gives the hero the bonuses
// of its skill, then it calls Attack(), which is different for each kind of pet. The pet's template names the
// class.
class PetBase : public Component {
public:
    std::string attackAnim = "attack";
    std::string idleAnim = "idle";
    std::string moveAnim = "run";
    std::string attackEvent = "attackEvent";
    AudioClipName sound = AudioClipName::none;  // played at that event; shots are heard when they hit
    PetSkillEffectData petSkillEffectData;      // for the present level of its skill

    // Call this after each spawn. The pet waits until a fight begins.
    void Initialize(PlayerBridge& owner, int levelPetSkill, const PetSkillConfigCsv& config);
    virtual void ToggleFightStatus(bool fight);
    void ResetTimer();
    void SetAnimMove(bool isMove);
    // Removes the bonuses that the skill has given to the hero.
    void RemoveEffects() const;

    void Bind() override;
    void Update(float seconds) override;
    FIELDS(attackAnim, idleAnim, moveAnim, attackEvent, sound)

protected:
    virtual void Attack() {}

    CharacterBridge* GetTarget() const;
    // Returns a hit with this damage. With `canDealDameAll` it hurts any enemy that it touches, otherwise
    // only `target`.
    DamageTransfer GetHit(float damage, CharacterBridge* target, bool canDealDameAll) const;
    float GetPetAttack() const {
        return ownerBridge->CharacterStatsBridge->GetPetAttackCalculated(petSkillEffectData.skillValue);
    }
    std::vector<EffectData> GetEffectActiveForEnemy() const { return GetEffects({EffectTarget::enemy}); }
    // Spawns a projectile or the fire of an attack. The last one disappears when the pet stops fighting.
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
    float _remainTime = 0;  // seconds until its next attack
    Handle<PetSkillTriggerEffect> _petSkill;
    Handle<Object> _projectile;
};

// A pet that only helps its hero.
class PetNormal : public PetBase {};
