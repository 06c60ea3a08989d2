#include "lobby/mine/player_mine_collection.h"

#include "base/random.h"

using enum TypeItemSpecialMine;

bool PlayerMineCollection::IsWholeFloor() const {
    auto isOnFloor = [](const auto& web) {
        auto [row, column] = web.first;
        return row >= 0 && row < MineConstant::ROW && column >= 0 && column < MineConstant::COLUMN;
    };
    return MineWebs.size() == static_cast<size_t>(MineConstant::ROW * MineConstant::COLUMN) &&
           std::ranges::all_of(MineWebs, isOnFloor) && !Chest.WebsOwnChest.empty() &&
           std::ranges::all_of(Chest.WebsOwnChest,
                               [this](const Array2DIndex& cell) { return MineWebs.Contains(cell); });
}

void PlayerMineCollection::LayFloor(MineFloorType roomType, const MineConfigData& config) {
    RoomType = roomType;
    RewardClaimedCount = 0;
    InitializeMiniGameWebs();
    const MineFloorChestConfig& chest = config.mineFloorChestConfigMap.Get(roomType);
    Chest = {.ChestGrade = chest.chestStartGrade, .WebsOwnChest = CalculateWebsOwnChest(chest)};
    const MineFloorConfig& floor = config.mineFloorConfigMap.Get(roomType);
    int count = Single<Random>().Range(floor.minReward, floor.maxReward + 1);
    InitializeRewards(config.GetWebRandomReward(count), config);
}

void PlayerMineCollection::InitializeMiniGameWebs() {
    MineWebs.clear();
    for (int row = 0; row < MineConstant::ROW; ++row) {
        for (int column = 0; column < MineConstant::COLUMN; ++column) {
            MineWebs[{row, column}] = {.Row = row, .Column = column};
        }
    }
}

std::vector<Array2DIndex> PlayerMineCollection::CalculateWebsOwnChest(const MineFloorChestConfig& chest) {
    int top = Single<Random>().Range(0, MineConstant::ROW - chest.chestSizeY + 1);
    int left = Single<Random>().Range(0, MineConstant::COLUMN - chest.chestSizeX + 1);
    std::vector<Array2DIndex> cells;
    for (int row = top; row < top + chest.chestSizeY; ++row) {
        for (int column = left; column < left + chest.chestSizeX; ++column) cells.push_back({row, column});
    }
    return cells;
}

// Puts the rewards into random cells that do not cover the chest.
void PlayerMineCollection::InitializeRewards(std::vector<ResourceItem> rewards,
                                             const MineConfigData& config) {
    std::vector<PlayerMineWeb*> free;
    for (auto& [index, web] : MineWebs) {
        if (std::ranges::find(Chest.WebsOwnChest, index) == Chest.WebsOwnChest.end()) free.push_back(&web);
    }
    Single<Random>().Shuffle(free);
    rewards.resize(std::min(rewards.size(), free.size()));
    for (size_t place = 0; const ResourceItem& reward : rewards) {
        PlayerMineWeb& web = *free[place++];
        web.HasReward = true;
        if (reward.ResourceType == ResourceType::mine_ice_brick) {
            web.TypeItemSpecial = ice_brick;
            web.Reward = config.GetRandomIceBrickWebReward();
        } else if (reward.ResourceType == ResourceType::mine_bomb) {
            web.TypeItemSpecial = bomb;
        } else {
            web.Reward = reward;
        }
    }
}
