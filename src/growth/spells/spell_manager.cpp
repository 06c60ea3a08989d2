#include "growth/spells/spell_manager.h"

#include "base/log.h"
#include "growth/gear/gear_service.h"
#include "growth/power/effect_service.h"
#include "growth/spells/spell_service.h"

namespace {

void Apply(const EffectData& bonus, SpellConfigCsv& spell) {
    auto raise = [&](float& value) { value += bonus.effectValue * value; };
    switch (static_cast<SpellStatType>(bonus.effectTargetId)) {
        case SpellStatType::spell_damage: return raise(spell.spellDamage);
        case SpellStatType::spell_atk_speed:
            spell.spellCooldown -= bonus.effectValue * spell.spellCooldown;
            return;
        case SpellStatType::spell_duration:
            if (spell.spellDuration > 0) raise(spell.spellDuration);
            return;
        case SpellStatType::spell_size: return raise(spell.spellSize);
        case SpellStatType::spell_push_back: return raise(spell.spellPushBack);
        case SpellStatType::spell_double: spell.spellDouble += bonus.effectValue; return;
        case SpellStatType::spell_bonus_projectile: spell.spellBonusProjectile += bonus.effectValue; return;
        case SpellStatType::spell_pet_cooldown: return raise(spell.spellPetCooldown);
        case SpellStatType::spell_slow: return raise(spell.spellSlow);
    }
}

SpellConfigCsv GetSpellConfigWithStats(SpellConfigCsv spell) {
    for (const EffectData& bonus :
         PlayerService::EffectService().GetEffectData(EffectType::spell_stat_change))
        Apply(bonus, spell);
    return spell;
}

}

// If this version of the game does not have the spell, the battle continues without it.
Task<> SpellManager::Initialize(PlayerBridge& hero) {
    const GearService& gear = PlayerService::GearService();
    if (!gear.CanCastSpells()) co_return;
    int id = gear.EquippedSpellId();
    const SpellConfigCsv* config = PlayerService::SpellService().GetSpellConfig(id);
    if (!config) {
        LogHelper::LogErrorFormat("There is no spell {}", id);
        co_return;
    }
    Guarded([&] {
        _spell = PoolService::Spawn<SpellBase>(PoolType::SPELL, PathService::GetSpellPath(id), hero.Place(),
                                               *hero.GetObject().Parent());
        _spell->Initialize(GetSpellConfigWithStats(*config));
    });
}

void SpellManager::HandleOnFight() {
    if (!_spell) return;
    _spell->ToggleFightStatus(true);
    _spell->ResetSpellTimer();
}

void SpellManager::StopSpell() {
    if (!_spell) return;
    _spell->ToggleFightStatus(false);
    _spell->Reset();
}

void SpellManager::DeSpawnSpell() {
    if (!_spell) return;
    StopSpell();
    PoolService::Despawn(_spell->GetObject());
}
