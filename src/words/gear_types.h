#pragma once
#include "base/enum_text.h"

// The slots of the gear.
#define GEAR_TYPES(X) X(none, -1) X(helmet, 0) X(armor, 1) X(charm, 2) X(spell_book, 3)
DEFINE_ENUM(GearType, GEAR_TYPES)

// Also the rarity of billets, pets and pet traits. Rewards have one more, epic: see ResourceRarity.
#define GEAR_RARITIES(X) \
    X(none, -1) \
    X(common, 0) \
    X(uncommon, 1) \
    X(rare, 2) \
    X(legendary, 3) \
    X(mythic, 4) \
    X(exotic, 5) \
    X(immortal, 6)
DEFINE_ENUM(GearRarity, GEAR_RARITIES)

// A rarity and the step within it. Only legendary and better ones have steps above 0.
struct GearRarityInfo {
    GearRarity gearRarity = GearRarity::none;
    int gearRarityValue = 0;
    bool operator==(const GearRarityInfo&) const = default;
};

// A gear item that the player does not own yet, like a reward or an offer.
struct GearData {
    int id = 0;
    GearType gearType = GearType::none;
    GearRarity gearRarity = GearRarity::none;
    int gearRarityValue = 0;
    bool isSpecial = false;
};
