#include "lobby/shop/shop_config_data.h"

#include "base/random.h"
#include "core/text/gear_utils.h"
#include "engine/tables.h"
#include "growth/gear/gear_config_data.h"

// Leaves out the removal of ads: the buyer may own it already.
ResourceRows LevelPackCsv::GetRewardRows() const {
    ResourceRows rewards = resourceItems;
    std::erase_if(rewards,
                  [](const ResourceItemCsv& item) { return item.resourceType == ResourceType::remove_ad; });
    return rewards;
}

// ---- lookups ----

void ShopConfigData::Loaded() {
    ConvertPacks();
    ConvertChests();
    for (const ShopAdFreeCsv& row : _needConvertShopAdFree) {
        if (!_shopAdFree.Add(row.packAdType, row))
            throw RecordError(ToText(row.packAdType) + " stands twice");
    }
    for (const CustomizeRewards& row : _needConvertCustomizeRewards) {
        if (row.rewards.empty()) throw RecordError(fmt::format("choice {} is none", row.id));
        customizeRewards[row.id] = row;
    }
}

void ShopConfigData::ConvertPacks() {
    auto add = [this](const BundlePackCsv& pack) {
        _bundlePacksById[pack.gameProductId] = pack;
        _bundlePacksByType[pack.packType] = pack;
    };
    for (const BundlePackCsv& pack : _needConvertData) add(pack);
    for (const BundlePackDurationCsv& row : _needConvertDurationPackData) {
        add(row.bundlePack);
        _bundlePacksDurationByType[row.bundlePack.packType] = row;
    }
    for (const ShopBuyGemCsv& row : _needConvertShopGem) _shopBuyGem[row.gameProductId] = row;
    if (_needConvertLevelPackConfig.empty() || _needConvertGearPackConfig.empty() ||
        _needConvertDungeonPackConfig.empty()) {
        throw RecordError("the pack of levels, gear or dungeons is missing");
    }
    levelPackConfig = _needConvertLevelPackConfig.front();
    gearPackConfig = _needConvertGearPackConfig.front();
    dungeonPackConfig = _needConvertDungeonPackConfig.front();
}

void ShopConfigData::ConvertChests() {
    for (const ChestConfigCsv& row : _needConvertChestConfig) _chestConfigs[row.chestType] = row;
    if (!_needConvertChestSpecialConfig.empty()) chestSpecialConfig = _needConvertChestSpecialConfig.back();
    for (ChestSpecialRarityRateCsv row : _needConvertChestSpecialRateConfig) {
        row.InitData();
        chestSpecialRarityRateConfig[row.gearType] = row;
    }
}

void ChestSpecialRarityRateCsv::InitData() {
    if (gearRarity.size() != rate.size()) throw RecordError("each rarity needs its rate");
    for (size_t index = 0; index < rate.size(); ++index) gearRarityRate.Add(gearRarity[index], rate[index]);
}

const ShopAdFreeCsv& ShopConfigData::GetShopAd(PackAdType type) const {
    static const ShopAdFreeCsv none;
    const ShopAdFreeCsv* row = _shopAdFree.Find(type);
    return row ? *row : none;
}

ResourceItem ShopConfigData::GetCustomizeReward(int idInPack, int id) const {
    const CustomizeRewards* choice = customizeRewards.Find(id);
    if (!choice) return {};
    size_t place =
        idInPack < 0 || idInPack >= std::ssize(choice->rewards) ? 0 : static_cast<size_t>(idInPack);
    return choice->rewards[place].ToResourceItem();
}

// ---- what is in a chest ----

namespace {

// Adds all pieces of gear for a slot. They share the probability of the slot.
void AddGears(ChestRates& rates, ResourceRarity rarity, GearType gearType, float rate) {
    std::vector<int> ids = Single<Tables>().Load<GearConfigData>().GetIdsGear(gearType, false);
    ResourceType type = GearUtils::GetResourceTypeByGearType(gearType);
    for (int id : ids)
        rates[rarity].push_back({{type, id, 0, rarity, 0}, rate / static_cast<float>(ids.size())});
}

}

float ChestConfigCsv::GetTotalRate() const {
    float total = 0;
    for (const RarityRateCsv& outcome : chestRates) total += outcome.realRate;
    return total;
}

ChestRates ShopConfigData::GetWeightedList(ChestType chestType) const {
    const ChestConfigCsv& chest = GetChestConfig(chestType);
    float total = chest.GetTotalRate() * static_cast<float>(GearConfigData::Slots.size());
    ChestRates rates;
    for (const RarityRateCsv& outcome : chest.chestRates) {
        if (outcome.realRate <= 0) continue;
        if (!outcome.IsGear()) {
            rates[ResourceRarity::none].push_back({outcome.ToResourceItemCsv(), outcome.rate});
            continue;
        }
        for (GearType gearType : GearConfigData::Slots) {
            AddGears(rates, outcome.resourceRarity, gearType, outcome.realRate / total);
        }
    }
    return rates;
}

ChestRates ShopConfigData::GetWeightedListSpecial() const {
    ChestRates rates;
    for (const GearRate& row : GetWeightedList()) {
        AddGears(rates, GearUtils::GetResourceRarityByGearRarity(row.gearRarity), row.gearType,
                 row.rate / 100);
    }
    return rates;
}

std::vector<GearRate> ShopConfigData::GetWeightedList() const {
    std::vector<GearRate> rates;
    for (const auto& [gearType, row] : chestSpecialRarityRateConfig) {
        for (const auto& [rarity, rate] : row.gearRarityRate) rates.push_back({gearType, rarity, rate * 100});
    }
    return rates;
}

GearRate ShopConfigData::GetRandomGear() const {
    std::vector<GearRate> rates = GetWeightedList();
    const GearRate* drawn = Single<Random>().DrawByWeight(rates, &GearRate::rate);
    return drawn ? *drawn : GearRate();
}

GearType ShopConfigData::GetGearTypeByRarity(GearRarity rarity) const {
    std::vector<GearRate> rates = GetWeightedList();
    std::erase_if(rates, [rarity](const GearRate& row) { return row.gearRarity != rarity; });
    const GearRate* drawn = Single<Random>().DrawByWeight(rates, &GearRate::rate);
    return drawn ? drawn->gearType : GearType::none;
}
