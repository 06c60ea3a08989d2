#pragma once
#include "base/table_rows.h"
#include "words/weapon_types.h"

// The values of a spell. Each spell only uses some of them. The others are 0.
struct SpellConfigCsv {
    int spellId = 0;
    TargetType targetType = TargetType::CLOSEST_ENEMY;
    float spellDamage = 0;       // of a hit, as a factor of the hero's attack
    float spellAttackSpeed = 0;  // speed of shots, in units a second
    float spellRange = 0;        // how far it reaches, and how far shots without a target fly
    float spellCooldown = 0;     // seconds between two casts
    float spellDuration = 0;     // seconds that a cast lasts; the cooldown begins after them
    float spellInterval = 0;     // seconds between two hits; for the golem, shots a second
    float spellSize = 0;
    float spellPushBack = 0;
    float spellDouble = 0;  // the chance of a second cast: in percent, but from 0 to 1 for the wave
    float spellBonusProjectile = 0;
    float spellPetCooldown = 0;  // seconds between two shots of a companion
    float spellSlow = 0;
    float spellSpecialRate = 0;   // the chance to freeze
    float spellSpecialValue = 0;  // seconds that freezing lasts, or the strength of poison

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
