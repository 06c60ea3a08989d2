#pragma once
#include "battle/weapons/weapon_records.h"
#include "words/stats.h"

struct ExploreConfig {
    int minEnemySpawn = 1;
    std::vector<int> energyOptions;  // factors for the reward; each costs as many times the energy
    int maxEnemySpawn = 2;           // exclusive
    float playerAttackSpeed = 1;
    std::vector<StatData> statsEnemy;  // for all enemies
    std::vector<int> idEnemiesSpawn;
    std::vector<int> idWeaponsRandom;

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(minEnemySpawn, energyOptions, maxEnemySpawn, playerAttackSpeed, statsEnemy, idEnemiesSpawn,
                   idWeaponsRandom)
        for (int id : idEnemiesSpawn) f.Refers("Enemies.EnemyConfigData", "idEnemiesSpawn", id);
        for (int id : idWeaponsRandom) f.Refers("Weapon.Csv.WeaponConfigData", "idWeaponsRandom", id);
    }
};

struct ExploreConfigData {
    static constexpr std::string_view Key = "Explore.ExploreConfigData";
    int numberWeaponSpawn = 5;
    ExploreConfig exploreConfig;

    std::vector<DataWeapon> GetAllWeaponsSpawn() const;  // for a wave; no weapon comes twice
    std::vector<int> GetIdEnemiesSpawn() const;          // for a wave, in order
    Stats GetStatsEnemy() const { return Stats(exploreConfig.statsEnemy); }
    const std::vector<int>& GetOptionsExplore() const { return exploreConfig.energyOptions; }
    void Loaded() const;

    FIELDS(numberWeaponSpawn, exploreConfig)
};
