#pragma once
#include "battle/fighters/mode/battle_companion.h"
#include "growth/spells/spell_base.h"

// Brings the spell of the equipped spell book into a battle. Common books have no spell.
class SpellManager : public BattleCompanion {
public:
    Task<> Initialize(PlayerBridge& hero) override;
    void HandleOnFight() override;
    void Stop() override { StopSpell(); }
    void DeSpawn() override { DeSpawnSpell(); }
    float GetSpellRange() const override { return _spell ? _spell->spellConfig.spellRange : 0; }

    void StopSpell();
    void DeSpawnSpell();

private:
    Handle<SpellBase> _spell;
};
