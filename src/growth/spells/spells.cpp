#include "growth/spells/spells.h"

#include "base/random.h"
#include "growth/spells/spell_2_pet.h"
#include "growth/spells/spell_7_main.h"
#include "growth/spells/spell_9_bullet.h"

void Spell1::TriggerSpell() {
    Spawn<Spell1Bullet>(Hero().Place() + Vector2{0, yOffSet})
        .Initialize(spellConfig.spellDamage, Target(), AimPoint(), spellConfig.spellAttackSpeed,
                    spellConfig.spellPushBack);
}

void Spell2::TriggerSpell() {
    size_t count = CountCasts();
    if (count >= static_cast<size_t>(projectileMax + static_cast<int>(spellConfig.spellBonusProjectile)))
        return;
    Object& place = Hero().GetPetSpawnParent(count);
    Remember(PoolService::Spawn<Spell2Pet>(PoolType::PET, PathService::GetSpellPet(spellConfig.spellId),
                                           place.WorldPosition(), place))
        .Initialize(spellConfig);
}

void Spell3::TriggerSpell() {
    bool isTwice = Single<Random>().Range(0.001f, 1.0f) <= spellConfig.spellDouble;
    Cast(isTwice, [this] {
        Spawn<Spell3Bullet>(Hero().Place() - Vector2{leftOffsetBack, 0})
            .Initialize(spellConfig.spellDamage, spellConfig.spellAttackSpeed,
                        Hero().Place() + Vector2{leftOffset, 0});
    });
}

void Spell4::TriggerSpell() {
    Cast(IsDouble(), [this] {
        Spawn<Spell4Bullet>(Hero().shootPosition->WorldPosition())
            .Initialize(spellConfig.spellDamage, Target(), AimPoint(), spellConfig.spellPushBack);
    });
}

void Spell5::TriggerSpell() {
    Cast(IsDouble(), [this] {
        const CharacterBridge* target = Target();
        auto& blast = Spawn<Spell5Bullet>(target ? target->Place() : AimPoint());
        blast.GetObject().SetScale(spellConfig.spellSize * spellStartScale);
        blast.Initialize(spellConfig.spellDamage);
    });
}

void Spell6::TriggerSpell() {
    auto& whirlwind = Spawn<Spell6Bullet>(TargetOnPath());
    whirlwind.GetObject().SetScale(spellConfig.spellSize * spellStartScale);
    whirlwind.Initialize(spellConfig.spellDamage, spellConfig.spellDuration, spellConfig.spellInterval,
                         spellConfig.spellSlow);
}

void Spell7::TriggerSpell() { Spawn<Spell7Main>(Hero().Place()).Initialize(spellConfig); }

void Spell8::TriggerSpell() { Spawn<Spell8Bullet>(TargetOnPath()).Initialize(spellConfig.spellDamage); }

void Spell9::TriggerSpell() {
    Spawn<Spell9Bullet>(Hero().Place())
        .Initialize(spellConfig.spellDamage, spellConfig.spellDuration, spellConfig.spellInterval,
                    spellConfig.spellSpecialValue);
}
