#pragma once
#include "base/array_2d_index.h"
#include "base/ordered_map.h"
#include "core/time/past_time.h"
#include "core/time/time_service.h"
#include "lobby/mine/mine_config_data.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// What is special about a cell.
#define TYPE_ITEM_SPECIAL_MINES(X) X(none, -1) X(ice_brick, 0) X(bomb, 1)
DEFINE_ENUM(TypeItemSpecialMine, TYPE_ITEM_SPECIAL_MINES)

// A cell of the board. Ice takes two hits: the first one cracks it.
struct PlayerMineWeb {
    static inline const ResourceItem NO_REWARD{ResourceType::none, -1, 0};

    int Row = 0, Column = 0;
    bool HasReward = false;
    bool IsClaimedReward = false;
    bool IsOpened = false;
    TypeItemSpecialMine TypeItemSpecial = TypeItemSpecialMine::none;
    bool IsActiveItemSpecial = false;  // the ice is broken, the bomb has burst
    ResourceItem Reward = NO_REWARD;

    Array2DIndex Index() const { return {Row, Column}; }
    Array2DIndex Key() const { return Index(); }
    bool IsIce() const { return TypeItemSpecial == TypeItemSpecialMine::ice_brick; }
    bool IsBomb() const { return TypeItemSpecial == TypeItemSpecialMine::bomb; }
    bool IsCracked() const { return IsIce() && IsOpened && !IsActiveItemSpecial; }
    bool IsBurning() const { return IsBomb() && IsOpened && !IsActiveItemSpecial; }
    bool IsOpen() const { return IsOpened && !IsCracked(); }
    bool CanClaimReward() const { return HasReward && !IsClaimedReward && IsOpen() && !IsBomb(); }
    void Hit() { (IsCracked() ? IsActiveItemSpecial : IsOpened) = true; }

    template <class F>
    void Fields(F& f) {
        f(Row, "Row", "row", 0);
        f(Column, "Column", "column", 0);
        f(HasReward, "HasReward", "has_reward", true);
        f(IsClaimedReward, "IsClaimedReward", "is_claimed_reward", true);
        f(IsOpened, "IsOpened", "is_opened", true);
        f(TypeItemSpecial, "TypeItemSpecial", "type_special_item", TypeItemSpecialMine::ice_brick);
        f(IsActiveItemSpecial, "IsActiveItemSpecial", "is_active_item_special", true);
        f(Reward, "Reward", "reward");
    }
};

// The chest lies under one, four or six cells. Four taps can raise its grade before it opens.
struct PlayerMineChest {
    bool IsPushTracking = false;  // the tracker knows that the chest was found
    bool IsClaimedRewardChest = false;
    ResourceRarity ChestGrade = ResourceRarity::common;
    std::vector<Array2DIndex> WebsOwnChest;
    std::vector<bool> ChestCellResults;  // which taps raise the grade; empty until drawn

    template <class F>
    void Fields(F& f) {
        f(IsPushTracking, "IsPushTracking", "chest_tracking");
        f(IsClaimedRewardChest, "IsClaimedRewardChest", "is_claimed_reward_chest", true);
        f(ChestGrade, "ChestGrade", "chest_grade");
        f(WebsOwnChest, "WebsOwnChest", "webs_own_chest");
        f(ChestCellResults, "ChestCellResults", "chest_cell_results");
    }
};

// The floor on which the player digs. The number of pickaxes is a currency, and not saved here.
class PlayerMineCollection : public BasePlayerComponent {
public:
    OrderedMap<Array2DIndex, PlayerMineWeb> MineWebs;  // row after row
    int Floor = MineConstant::DEFAULT_LEVEL;           // kept for older versions; never changes
    int NewFloor = MineConstant::DEFAULT_LEVEL;
    MineFloorType RoomType = MineFloorType::C;
    PastTime LastTimeRegenKey = TimeService::CurrentTime();  // start of the interval to the next pickaxe
    int RewardClaimedCount = 0;                              // on this floor
    int NumberOfWatchAd = 0;                                 // today
    DateTime TimeRefresh;
    PlayerMineChest Chest;
    int BonusMaxAxe = 0;
    float BonusSpiritStoneClaim = 0;  // 0.1 means 10 % more

    // False if a part of the floor is missing in the save, or lies outside of it.
    bool IsWholeFloor() const;
    // Fills the floor with new bricks, rewards and a new chest.
    void LayFloor(MineFloorType roomType, const MineConfigData& config);
    void OnNewFloorUnlock(MineFloorType roomType, const MineConfigData& config) {
        ++NewFloor;
        LayFloor(roomType, config);
    }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(MineWebs, "MineWebs", "web_data");
        f(Floor, "Floor", "floor");
        f(NewFloor, "NewFloor", "new_floor");
        f(RoomType, "RoomType", "room_type");
        f(LastTimeRegenKey, "LastTimeRegenKey", "last_time_regen_key");
        f(RewardClaimedCount, "RewardClaimedCount", "reward_claimed_count");
        f(NumberOfWatchAd, "NumberOfWatchAd", "number_of_watch_ad");
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(Chest, "Chest", "chest");
        f(BonusMaxAxe, "BonusMaxAxe", "bonus_max_axe");
        f(BonusSpiritStoneClaim, "BonusSpiritStoneClaim", "bonus_spirit_stone_claim");
    }

private:
    void InitializeMiniGameWebs();
    static std::vector<Array2DIndex> CalculateWebsOwnChest(const MineFloorChestConfig& chest);
    void InitializeRewards(std::vector<ResourceItem> rewards, const MineConfigData& config);
};

inline constexpr SaveSlotOf<PlayerMineCollection> MineCollection{PlayerCollectionName::PLAYER_MINE};
