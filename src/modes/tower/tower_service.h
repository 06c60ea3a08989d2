#pragma once
#include "base/messenger.h"
#include "economy/money/money_refill.h"
#include "modes/tower/player_tower_collection.h"
#include "modes/tower/tower_config_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// The player has won a floor.
struct ClearTowerMessage {
    int levelWin;
    int floorWin;
};
struct TicketTowerCoolDownMessage {
    TimeSpan timeRemain;  // until the next ticket
};
struct TicketFullMessage {};

// The tower: tickets, the player's progress, rewards, and the battle on a floor. Each floor costs a ticket,
// which is taken at its start.
class TowerService : public PlayerServiceOf<TowerCollection> {
public:
    TowerService();
    Task<> Initialize();

    // ---- level and floor ----

    int CurrentLevel() const { return _playerData->Level; }
    int CurrentFloor() const { return _playerData->Floor; }
    void SetLevel(int level);
    void SetFloor(int floor);
    const TowerLevelConfig& GetConfigLevel() const { return towerConfigData->GetConfigLevel(CurrentLevel()); }
    int GetNumberFloor(int level) const {
        return static_cast<int>(towerConfigData->GetConfigLevel(level).floors.size());
    }
    int NumberFloor() const { return GetNumberFloor(CurrentLevel()); }
    const std::vector<int>& GetIdEnemiesSpawn() const {
        return towerConfigData->GetIdEnemiesSpawn(CurrentLevel(), CurrentFloor());
    }
    Stats GetStatsEnemy() const { return towerConfigData->GetStatsEnemy(CurrentLevel(), CurrentFloor()); }
    std::vector<ResourceItem> GetRewardsFloor() const {
        return towerConfigData->GetRewardFloor(CurrentLevel(), CurrentFloor());
    }
    std::vector<ResourceItem> GetRewardsLevel() const {
        return towerConfigData->GetRewardPassLevel(CurrentLevel());
    }
    std::string BgName() const { return fmt::format("bg_{}", towerConfigData->idBg); }
    int GetSourceId() const { return CurrentFloor() + CurrentLevel() * 100; }  // unique for each floor
    // Pays the floor, moves the player to the next one, and returns the rewards. On the last floor of a level
    // it also pays the chest of the level before, if the player has not opened it.
    std::vector<ResourceItem> OnTowerFloorWin();
    // Tells whether the player has climbed since the window of the tower last showed it.
    bool IsShowAnimChangeFloor() const;
    void ShowDoneAnim();

    // ---- the present battle ----

    int CurrentWave = 0;  // waves won
    Task<> OpenGamePlayModeTower();
    void StartBattle() { CurrentWave = 0; }
    void OnAllEnemyDead() { ++CurrentWave; }
    bool IsPassStage() const { return CurrentWave > 0; }

    // ---- tickets ----

    bool CanAddTicket() const { return _refill.IsBelowCap(); }
    bool CanSpendTicket() const { return GetTicket() > 0; }
    int GetMaxTicketToClaimFree() const { return Tickets().maxTicket; }
    void SpendTicket(int ticket, SpendSource spendSource, const std::string& sourceId);
    void AddTicket(int ticket, EarnSource earnSource, const std::string& earnSourceId,
                   ResourceFromType resourceFromType);
    bool CanBuyTicketByGem() const { return GetMaxTicketToBuy() > 0; }
    int GetMaxTicketToBuy() const;
    int GetTicketPrice(int ticketValue) const { return ticketValue * Tickets().valueGemToBuy; }
    // Returns false if it is not possible, and tells the player why.
    bool BuyTicketByGem(int ticketValue);
    bool CanWatchAdGetTicket() const { return GetAdTicketLeft() > 0; }
    std::string GetTextAdTicket() const;
    void AddTicketByAd(std::function<void(bool isAdded)> onDone);

    // ---- the chest of a cleared level ----

    bool CanClaimRewardPassLevel() const { return !_playerData->IsClaimedPassLevel; }
    // The player has just cleared a level, and its chest is still closed.
    bool IsLevelJustPassed() const { return CanClaimRewardPassLevel() && CurrentFloor() == 1; }
    std::vector<ResourceItem> ClaimRewardPassLevel();
    void SetNotClaimPassLevel();  // for developers

    // ---- auto play ----

    bool IsAuto() const { return _playerData->IsAutoPlay; }
    bool IsUnlockAuto() const;
    void SetAuto(bool isAuto);  // if locked, only tells the player where it unlocks

    static void PushNotification();
    bool GetNotification() const;

    void UpdatePlayerCollection() override;

private:
    const TowerCurrencyConfig& Tickets() const { return towerConfigData->currencyConfig; }
    static int GetTicket();
    int GetAdTicketLeft() const;
    void FillNewCollection() override;
    void CheckPlace();
    void OnNewDay(bool pushNotification) override;
    void GoUp();

    const TowerConfigData* towerConfigData = nullptr;
    int _oldLevel = 1, _oldFloor = 1;  // as last shown to the player
    MoneyRefill _refill;
    ISubscription _unlock;
};

namespace PlayerService {
inline ::TowerService& TowerService() { return Single<::TowerService>(); }
}
