#pragma once
#include "economy/money/money_refill.h"
#include "lobby/mine/player_mine_collection.h"
#include "player/save/player_service_base.h"
#include "words/result_code.h"

// The mine: floors of bricks that pickaxes break. Some hide rewards, some are ice or bombs, and under a few
// lies a chest. Once it is open, a gate leads to the next floor.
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
    // Of the VIP card.
    void ChangeBonusMaxAxe(int bonusAxe);
    void ChangeBonusSpiritStoneClaim(float bonus);

    // ---- the floor ----

    int GetCurrentFloor() const { return _playerData->NewFloor; }
    MineFloorType GetCurrentRoomType() const { return _playerData->RoomType; }
    const auto& GetMineWebs() const { return _playerData->MineWebs; }
    // Breaks a brick, or cracks ice, for a pickaxe.
    ResultCode OnClickWeb(const Array2DIndex& webIndex);
    // The bomb that lies open there bursts; gives the cells of its row and column that this has hit.
    std::vector<Array2DIndex> OnUseMagicWand(const Array2DIndex& index);
    bool CanClaimReward() const;
    // Takes all that lies open, but for the chest. Gives what was granted.
    std::vector<ResourceItem> ClaimAllRewardsOpened();
    // Through the gate, which the empty chest leaves behind.
    void UnlockNewRoom();

    // ---- its chest ----

    const std::vector<Array2DIndex>& GetIndexesOwnChest() const { return _playerData->Chest.WebsOwnChest; }
    const MineFloorChestConfig& GetChestConfig() const {
        return _config->mineFloorChestConfigMap.Get(_playerData->RoomType);
    }
    ResourceRarity GetChestGrade() const { return _playerData->Chest.ChestGrade; }
    bool IsClaimedRewardChest() const { return _playerData->Chest.IsClaimedRewardChest; }
    bool IsUnLockChest() const;  // nothing lies on it any more
    bool IsShowChest() const;    // a part of it can be seen
    // Which of the taps on it raise its grade: drawn once.
    std::vector<bool> GenerateRandomBool();
    std::vector<ResourceItem> ClaimChestReward();

    // ---- auto mode ----

    bool CanAuto() const { return GetNumberAxe() > 0; }
    bool IsAuto() const { return _autoWindow.Exists(); }
    void StopAutoMode() { _autoWindow = {}; }
    // Digs on from floor to floor, for as long as the window lives that shows it. Every step is paid at once;
    // onFinish hears of all of them together.
    Task<> AutoOpen(LifeHandle window, std::function<void()> onUnlockNewRoom,
                    std::function<void(std::vector<ResourceItem>)> onFinish,
                    std::function<void(const std::vector<Array2DIndex>&)> onOpenIndexSuccess);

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
    ISubscription _unlock;
};

namespace PlayerService {
inline ::MineService& MineService() { return Single<::MineService>(); }
}
