#include "growth/pets/battle/pet_base.h"

#include "battle/fighters/mode/gameplay_helper.h"

void PetBase::Bind() {
    _skeletonAnim = GetObject().FindInChildren<SkeletonView>();
    _skeletonAnim->onEvent = [this](std::string_view animation, std::string_view event) {
        if (ownerBridge && animation == attackAnim && event == attackEvent) TriggerSkillPet();
    };
}

void PetBase::Initialize(PlayerBridge& owner, int levelPetSkill, const PetSkillConfigCsv& config) {
    ownerBridge = owner;
    petSkillEffectData = PetSkillEffectData(config, levelPetSkill - 1);
    _targetType = config.targetType;
    _petSkill = nullptr;
    _projectile = nullptr;
    ResetTimer();
    ToggleFightStatus(false);
}

void PetBase::ToggleFightStatus(bool fight) {
    isFight = fight;
    if (!fight) {
        DeSpawnSkillPet();
        if (_projectile) PoolService::Despawn(*_projectile);
    }
    SetAnimMove(false);
}

void PetBase::ResetTimer() {
    float faster = ownerBridge->CharacterStatsBridge->GetStat(StatType::pet_ats);
    _remainTime = petSkillEffectData.skillCooldown * (1 - faster);
}

void PetBase::SetAnimMove(bool isMove) {
    _skeletonAnim->Play(SkeletonView::ACTOR_TRACK, isMove ? moveAnim : idleAnim, true);
}

void PetBase::Update(float seconds) {
    if (!isFight || !ownerBridge) return;
    if (_remainTime > 0) {
        _remainTime -= seconds;
    } else if (GetTarget()) {
        ResetTimer();
        DoPetAttack();
    }
}

CharacterBridge* PetBase::GetTarget() const { return GameplayHelper::GetTargetInGame(_targetType); }

void PetBase::DoPetAttack() {
    _skeletonAnim->Play(SkeletonView::ACTOR_TRACK, attackAnim, false).OnComplete([this] {
        SetAnimMove(false);
    });
}

// ---- the moment of the attack ----

void PetBase::TriggerSkillPet() {
    AudioUtils::PlaySound(sound).Forget();
    std::vector<EffectData> effects = GetEffectActiveForHero();
    if (!effects.empty()) {
        _petSkill =
            PoolService::Spawn<PetSkillTriggerEffect>(PoolType::PET, PathService::GetPetSkillEffectPath(Id()),
                                                      ownerBridge->Place(), ownerBridge->GetObject());
        _petSkill->EnterStatus(*ownerBridge, effects, GetObject().InstanceId());
    }
    Attack();
}

void PetBase::DeSpawnSkillPet() {
    if (_petSkill) PoolService::Despawn(_petSkill->GetObject());
}

DamageTransfer PetBase::GetHit(float damage, CharacterBridge* target, bool canDealDameAll) const {
    return DamageTransfer(damage, false, ownerBridge.Get(), target, canDealDameAll, TypeDame::Normal);
}

void PetBase::RemoveEffects() const {
    if (!ownerBridge) return;
    for (const EffectData& effect : GetEffectActiveForHero()) {
        ownerBridge->CharacterEffectBridge->RemoveEffect(effect.effectType, GetObject().InstanceId());
    }
}

std::vector<EffectData> PetBase::GetEffects(std::initializer_list<EffectTarget> targets) const {
    std::vector<EffectData> effects;
    std::ranges::copy_if(petSkillEffectData.effects, std::back_inserter(effects), [&](const EffectData& one) {
        return std::ranges::count(targets, one.effectTarget) > 0;
    });
    return effects;
}
