#pragma once
#include "base/enum_text.h"

// The slots of the gear.
#define GEAR_TYPES(X) X(none, -1) X(helmet, 0) X(armor, 1) X(charm, 2) X(spell_book, 3)
DEFINE_ENUM(GearType, GEAR_TYPES)

// Also the rarity of billets, pets and pet traits. Unlike rewards it has no epic step.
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

// A rarity and the step within it; only from legendary on there are steps above 0.
struct GearRarityInfo {
    GearRarity gearRarity = GearRarity::none;
    int gearRarityValue = 0;
    bool operator==(const GearRarityInfo&) const = default;
};

// A gear item that nobody owns yet: a reward, an offer.
struct GearData {
    int id = 0;
    GearType gearType = GearType::none;
    GearRarity gearRarity = GearRarity::none;
    int gearRarityValue = 0;
    bool isSpecial = false;
};
