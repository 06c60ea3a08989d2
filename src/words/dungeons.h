#pragma once
#include "words/dungeon_types.h"
#include "words/feature_type.h"
#include "words/resource_types.h"

struct DungeonInfo {
    TypeDungeon type;  // also the key of its name
    MoneyType key, reward;
    EarnSource earnSource;
    FeatureType feature;          // unlocks it
    std::string_view battleType;  // in the notes about how the game is used
    bool hasDailyKeys;            // otherwise the player must win the keys
    bool hasBadge;
};

inline constexpr DungeonInfo DUNGEONS[] = {
    {TypeDungeon::gem_dungeon, MoneyType::key_dungeon_gem, MoneyType::gem, EarnSource::gem_dungeon,
     FeatureType::dungeon_gem, "DUNGEON_GEM", false, false},
    {TypeDungeon::death_coin_dungeon, MoneyType::key_dungeon_death_coin, MoneyType::death_coin,
     EarnSource::death_coin_dungeon, FeatureType::dungeon_coin, "DUNGEON_DEATH_COIN", true, true},
    {TypeDungeon::relic_dungeon, MoneyType::key_dungeon_relic, MoneyType::relic, EarnSource::relic_dungeon,
     FeatureType::dungeon_relic, "DUNGEON_RELIC", true, true},
    {TypeDungeon::trait_dungeon, MoneyType::key_dungeon_trait, MoneyType::trait, EarnSource::trait_dungeon,
     FeatureType::dungeon_trait, "DUNGEON_TRAIT", true, false},
    {TypeDungeon::pet_dungeon, MoneyType::key_dungeon_pet, MoneyType::egg, EarnSource::pet_dungeon,
     FeatureType::dungeon_pet, "DUNGEON_PET", true, true}};
