#include "modes/explore/explore_config_data.h"

#include "base/game.h"
#include "base/random.h"

std::vector<DataWeapon> ExploreConfigData::GetAllWeaponsSpawn() const {
    constexpr int levels = 3;
    Random& random = Single<Random>();
    std::vector<int> ids = exploreConfig.idWeaponsRandom;
    random.Shuffle(ids);
    ids.resize(numberWeaponSpawn);
    std::vector<DataWeapon> weapons;
    for (int id : ids) weapons.push_back({id, random.Range(0, levels), {}});
    return weapons;
}

std::vector<int> ExploreConfigData::GetIdEnemiesSpawn() const {
    Random& random = Single<Random>();
    const std::vector<int>& known = exploreConfig.idEnemiesSpawn;
    std::vector<int> ids(random.Range(exploreConfig.minEnemySpawn, exploreConfig.maxEnemySpawn));
    for (int& id : ids) id = known[random.Range(0, static_cast<int>(known.size()))];
    return ids;
}

void ExploreConfigData::Loaded() const {
    if (exploreConfig.energyOptions.empty()) throw RecordError("there is nothing to choose");
    if (exploreConfig.minEnemySpawn >= exploreConfig.maxEnemySpawn || exploreConfig.idEnemiesSpawn.empty()) {
        throw RecordError("nobody comes");
    }
    if (std::ssize(exploreConfig.idWeaponsRandom) < numberWeaponSpawn)
        throw RecordError("there are too few weapons");
}
