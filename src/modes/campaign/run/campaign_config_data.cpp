#include "modes/campaign/run/campaign_config_data.h"

#include "base/collection_extension.h"
#include "words/game_play_constant.h"

namespace {

// Returns the entry for a wave, or the nearest one; null if the list is empty. Waves count from 0.
template <class Row>
const Row* OfWave(const std::vector<Row>& rows, int wave) {
    if (rows.empty()) return nullptr;
    return &rows[static_cast<size_t>(std::clamp(wave, 0, static_cast<int>(rows.size()) - 1))];
}

}

int CampaignLevelConfig::GetWaveLayoutId(int waveId) const {
    auto pick = std::ranges::find_if(layoutPicks, [&](const LayoutPick& layout) {
        return std::ranges::count(layout.waveIds, waveId) > 0;
    });
    return pick == layoutPicks.end() ? -1 : pick->layoutId;
}

const CampaignLevelConfig& CampaignLevelConfigs::GetCampaignLevelConfig(int level) const {
    int last = static_cast<int>(campaignLevelsConfig.size()) - 1;
    if (level > last && last > 0) level = (level - 1) % last + 1;
    return campaignLevelsConfig.Get(std::clamp(level, 0, last));
}

int LevelTutorialConfig::GetRanIdWeapon(int wave) const {
    return CollectionExtension::GetRandomItem(wave < waveEnd ? poolWeaponsIdWaveStart : poolWeaponsIdWaveEnd);
}

const CampaignLevelConfig& CampaignConfigData::GetCampaignLevelConfig(int index, int level) const {
    return _campaignLevelConfigs.GetOrFirst(std::max(index, 0)).GetCampaignLevelConfig(level);
}

float CampaignConfigData::CalulateHpEnemy(int index, int level, int wave, float hp) const {
    float scaleHpWave = GetCampaignLevelConfig(index, level).scaleHpWave;
    return powerUpHpLevel * static_cast<float>(level) + hp + scaleHpWave * static_cast<float>(wave - 1);
}

const WavePointConfig& CampaignConfigData::GetWavePointConfig(int typeId, int waveId) const {
    static const WavePointConfig none;
    const WavePointConfig* points = OfWave(_wavePointTypeConfig.GetOrFirst(typeId).wavePointConfigs, waveId);
    return points ? *points : none;
}

std::vector<RarityEnum> CampaignConfigData::GetRarityWeaponsSpawn(int numberWay, int currentWay) const {
    std::vector<RarityEnum> rarities;
    const auto* offer = OfWave(_waveWeaponConfigs.GetOrFirst(numberWay).weaponsConfig, currentWay - 1);
    if (!offer) return rarities;
    for (int count = 0; count < std::max(offer->numberWeaponSpawn, 1); ++count) {
        const auto* drawn = Single<Random>().DrawByWeight(offer->weaponsRarity, &WeaponSpawn::randomValue);
        if (drawn) rarities.push_back(drawn->rarityWeapon);
    }
    return rarities;
}

RarityEnum CampaignConfigData::GetRarityWeaponsSpawnExtra(int wayId) const {
    const auto& extra = _waveWeaponConfigs.Get(GamePlayConstant::ID_CONFIG_SPAWN_EXTRA_ITEM).weaponsConfig;
    const auto* offer = OfWave(extra, wayId - 1);
    const auto* drawn =
        offer ? Single<Random>().DrawByWeight(offer->weaponsRarity, &WeaponSpawn::randomValue) : nullptr;
    return drawn ? drawn->rarityWeapon : RarityEnum::NONE;
}

ChestConfig CampaignConfigData::GetChestReward() const {
    const ChestConfig* drawn = Single<Random>().DrawByWeight(_campaignChestConfigs, &ChestConfig::rateChest);
    return drawn ? *drawn : ChestConfig();
}
