#pragma once
#include "engine/tables.h"
#include "growth/spells/spell_config_data.h"
#include "player/save/player_service.h"

// Finds the values of a spell.
class SpellService {
public:
    Task<> Initialize() {
        _spellConfigData = &Single<Tables>().Load<SpellConfigData>();
        co_return;
    }
    // Null if this version of the game does not have the spell.
    const SpellConfigCsv* GetSpellConfig(int id) const { return _spellConfigData->spellConfig.Find(id); }

private:
    const SpellConfigData* _spellConfigData = nullptr;
};

namespace PlayerService {
inline ::SpellService& SpellService() { return Single<::SpellService>(); }
}
