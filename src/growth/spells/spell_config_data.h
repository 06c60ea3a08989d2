#pragma once
#include "base/table_rows.h"
#include "words/weapon_types.h"

// The numbers of a spell. Each spell reads those that it has a use for; the others are 0.
struct SpellConfigCsv {
    int spellId = 0;
    TargetType targetType = TargetType::CLOSEST_ENEMY;
    float spellDamage = 0;       // of a hit, in attacks of the hero
    float spellAttackSpeed = 0;  // of what flies, in units of the field a second
    float spellRange = 0;        // whom it reaches, and how far it goes when nobody is there
    float spellCooldown = 0;     // seconds between two casts
    float spellDuration = 0;     // seconds that a cast lasts; the next one waits for them, too
    float spellInterval = 0;     // seconds between two hits of what lasts; of shooters, shots a second
    float spellSize = 0;
    float spellPushBack = 0;
    float spellDouble = 0;  // the chance of a second cast
    float spellBonusProjectile = 0;
    float spellPetCooldown = 0;  // seconds between two shots of a companion
    float spellSlow = 0;
    float spellSpecialRate = 0;   // the chance to freeze
    float spellSpecialValue = 0;  // the seconds of that, or the strength of poison

    int Key() const { return spellId; }
    FIELDS(spellId, targetType, spellDamage, spellAttackSpeed, spellRange, spellCooldown, spellDuration,
           spellInterval, spellSize, spellPushBack, spellDouble, spellBonusProjectile, spellPetCooldown,
           spellSlow, spellSpecialRate, spellSpecialValue)
};

struct SpellConfigData {
    static constexpr std::string_view Key = "Gear.SpellConfigData";
    TableRows<SpellConfigCsv> spellConfig;

    FIELDS(spellConfig)
};
