#pragma once
#include "base/table_rows.h"
#include "battle/fighters/fighter_types.h"
#include "words/resource_item.h"

// The reward for a weapon that reaches a level.
struct WeaponCollectionReward {
    int level = 0;
    ResourceItemCsv reward;

    int Key() const { return level; }
    FIELDS(level, reward)
};

struct EnemyCollectionReward {
    int numberKillEnemies = 0;
    ResourceItemCsv reward;

    FIELDS(numberKillEnemies, reward)
};
struct EnemyCollectionConfig {
    TypeEnemy typeEnemy = TypeEnemy::NORMAL;
    std::vector<EnemyCollectionReward> rewards;

    TypeEnemy Key() const { return typeEnemy; }
    FIELDS(typeEnemy, rewards)
};

struct CollectionConfigData {
    static constexpr std::string_view Key = "Collection.CollectionConfigData";
    TableRows<WeaponCollectionReward> weaponCollectionConfigs;
    TableRows<EnemyCollectionConfig> enemyCollectionConfigs;

    ResourceItem GetRewardWeapon(int level) const {
        return weaponCollectionConfigs.Get(level).reward.ToResourceItem();
    }

    FIELDS(weaponCollectionConfigs, enemyCollectionConfigs)
};
