#pragma once
#include "economy/money/money_refill.h"
#include "lobby/mine/player_mine_collection.h"
#include "player/save/player_service_base.h"
#include "words/result_code.h"

// The mine: floors of bricks that the player breaks with pickaxes. Some bricks hide rewards, some are ice or
// bombs, and some cover a chest. After the chest is claimed, a gate leads to the next floor.
class MineService : public PlayerServiceOf<MineCollection> {
public:
    MineService();
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // ---- pickaxes ----

    int GetNumberAxe() const;
    int GetMaxAxe() const { return _config->maxKey + _playerData->BonusMaxAxe; }
    bool IsRegenKey() const { return _refill.IsBelowCap(); }
    TimeSpan GetRemainTimeToRegenKey() const { return _refill.TimeToNext(); }
    int GetAxeAdRewards() const { return _config->axeAdRewards; }
    bool CanWatchAdToClaim() const { return GetNumberAxe() < 1 && GetAdLeft() > 0; }
    std::string GetIndexAdString() const;
    void WatchAdToClaimAxe();
    // Bonuses of the VIP card. The value is added to the present bonus; negative values remove it.
    void ChangeBonusMaxAxe(int bonusAxe);
    void ChangeBonusSpiritStoneClaim(float bonus);

    // ---- the floor ----

    int GetCurrentFloor() const { return _playerData->NewFloor; }
    MineFloorType GetCurrentRoomType() const { return _playerData->RoomType; }
    const auto& GetMineWebs() const { return _playerData->MineWebs; }
    // Hits a brick or ice, for one pickaxe.
    ResultCode OnClickWeb(const Array2DIndex& webIndex);
    // Explodes the burning bomb in this cell. Returns the cells of its row and column that were hit.
    std::vector<Array2DIndex> OnUseMagicWand(const Array2DIndex& index);
    bool CanClaimReward() const;
    // Claims all uncovered rewards, except the chest. Returns the granted rewards.
    std::vector<ResourceItem> ClaimAllRewardsOpened();
    // Goes through the gate to the next floor. Does nothing before the chest is claimed.
    void UnlockNewRoom();

    // ---- its chest ----

    const std::vector<Array2DIndex>& GetIndexesOwnChest() const { return _playerData->Chest.WebsOwnChest; }
    const MineFloorChestConfig& GetChestConfig() const {
        return _config->mineFloorChestConfigMap.Get(_playerData->RoomType);
    }
    ResourceRarity GetChestGrade() const { return _playerData->Chest.ChestGrade; }
    bool IsClaimedRewardChest() const { return _playerData->Chest.IsClaimedRewardChest; }
    bool IsUnLockChest() const;  // all its cells are uncovered
    bool IsShowChest() const;    // some of its cells are uncovered, and it is not claimed yet
    // Returns which taps raise the grade of the chest. They are drawn and saved at the first call.
    std::vector<bool> GenerateRandomBool();
    std::vector<ResourceItem> ClaimChestReward();

    // ---- auto mode ----

    bool CanAuto() const { return GetNumberAxe() > 0; }
    bool IsAuto() const { return _autoWindow.Exists(); }
    void StopAutoMode() { _autoWindow = {}; }
    // Digs from floor to floor, as long as there are pickaxes, the window exists and StopAutoMode() was not
    // called. Every step grants its rewards at once.
    Task<> AutoOpen(LifeHandle window, std::function<void()> onUnlockNewRoom, std::function<void()> onFinish,
                    std::function<void(const std::vector<Array2DIndex>&)> onOpenIndexSuccess);
    // Returns what auto mode has granted since the last call, to be shown together.
    std::vector<ResourceItem> TakeAutoRewards();

    bool GetNotification() const;
    static void PushNotification();

private:
    void FillNewCollection() override;
    void OnNewDay(bool pushNotification) override;
    void CheckFloor();
    int GetAdLeft() const;
    void AddAxe(int axe, EarnSource source);
    void SpendAxe();
    void CheckFoundChest();
    int CountOpenChestWebs() const;
    std::vector<ResourceItem> Claim(const std::function<std::vector<ResourceItem>()>& take);
    Array2DIndex ChooseAutoTarget() const;

    const MineConfigData* _config = nullptr;
    MoneyRefill _refill;
    LifeHandle _autoWindow;
    std::vector<ResourceItem> _autoRewards;
    ISubscription _unlock;
};

namespace PlayerService {
inline ::MineService& MineService() { return Single<::MineService>(); }
}
