#include "lobby/mine/mine_config_data.h"

#include "base/game.h"
#include "base/random.h"
#include "words/resource_rows.h"

namespace {

// Returns null if no range contains the floor.
template <class Band>
const Band* FindBand(const TableRows<Band>& bands, int floor) {
    auto band = std::ranges::find_if(bands, [=](const Band& each) { return HasMineFloor(each, floor); });
    return band == bands.end() ? nullptr : &*band;
}

}

// ---- draws ----

MineFloorType MineConfigData::GetNewRandomRoom(int floor) const {
    const MineFloorUnlockRateCsv* band = FindBand(floorOpenRateMap, floor);
    const std::vector<MineRoomRate>& rooms = (band ? *band : *floorOpenRateMap.begin()).floors;
    const MineRoomRate* drawn = Single<Random>().DrawByWeight(rooms, &MineRoomRate::rate);
    return (drawn ? *drawn : rooms.front()).roomType;
}

int MineConfigData::GetIndexChestRarity(int floor, ResourceRarity rarityFloor) const {
    const MineChestRarityRateCsv* band = FindBand(chestRarityRateMap, floor);
    if (!band) return 0;
    auto chest = std::ranges::find(band->rateChests, rarityFloor, &MineChestRarityRate::rarity);
    if (chest == band->rateChests.end()) return 0;
    const ChestRarityRate* drawn = Single<Random>().DrawByWeight(chest->rates, &ChestRarityRate::rate);
    return drawn ? drawn->number_done : 0;
}

std::vector<ResourceItem> MineConfigData::GetWebRandomReward(int numberRewards) const {
    std::map<int, int> counts;
    auto weight = [&](const MineWebReward& row) {
        return row.maxValue > 0 && counts[row.id] >= row.maxValue ? 0 : row.rate;
    };
    std::vector<ResourceItem> rewards;
    while (static_cast<int>(rewards.size()) < numberRewards) {
        const MineWebReward* drawn = Single<Random>().DrawByWeight(webRewardRateMap, weight);
        if (!drawn) break;
        ++counts[drawn->id];
        rewards.push_back(drawn->ToReward());
    }
    return rewards;
}

ResourceItem MineConfigData::GetRandomIceBrickWebReward() const {
    const MineWebReward* drawn = Single<Random>().DrawByWeight(webRewardRateIceBrick, &MineWebReward::rate);
    return (drawn ? *drawn : *webRewardRateIceBrick.begin()).ToReward();
}

// ---- chests ----

std::vector<ResourceItem> MineConfigData::GetChestRewardByGrade(ResourceRarity grade) const {
    const MineChestReward* row = mineChestRewardMap.Find(grade);
    return row ? ToResourceItems(row->rewards) : std::vector<ResourceItem>();
}

void MineConfigData::Loaded() const {
    if (keyRegenTime <= 0) throw RecordError("a pickaxe needs its time");
    if (floorOpenRateMap.empty() || webRewardRateIceBrick.empty()) throw RecordError("a list is empty");
    for (const MineFloorUnlockRateCsv& band : floorOpenRateMap) {
        if (band.floors.empty()) throw RecordError(fmt::format("floors from {} on have no room", band.level));
    }
    for (const auto* rows : {&webRewardRateMap, &webRewardRateIceBrick}) {
        for (const MineWebReward& row : *rows) {
            if (row.rewards.empty()) throw RecordError(fmt::format("reward {} is empty", row.id));
        }
    }
    for (const auto& [type, name] : EnumList<MineFloorType>::items) {
        const MineFloorConfig* floor = mineFloorConfigMap.Find(type);
        const MineFloorChestConfig* chest = mineFloorChestConfigMap.Find(type);
        if (!floor || !chest) throw RecordError(fmt::format("room {} is not complete", name));
        int cells = chest->chestSizeX * chest->chestSizeY;
        if (chest->chestSizeX < 1 || chest->chestSizeX > MineConstant::COLUMN || chest->chestSizeY < 1 ||
            chest->chestSizeY > MineConstant::ROW ||
            floor->maxReward > MineConstant::ROW * MineConstant::COLUMN - cells) {
            throw RecordError(fmt::format("room {} has no place for all that it hides", name));
        }
        if (!mineChestRewardMap.Find(chest->chestStartGrade)) {
            throw RecordError(fmt::format("the chest of room {} is empty", name));
        }
    }
}
