#pragma once
#include "base/messenger.h"
#include "modes/dungeon/dungeon_config_data.h"
#include "modes/dungeon/player_dungeon_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/feature_type.h"
#include "words/resource_types.h"

// The player has won a level, in a battle or by a sweep.
struct DungeonClearMessage {
    TypeDungeon DungeonMode;
    int LevelPass;
};

// The five dungeons: their keys, levels and rewards, and the present battle. A battle takes its key only when
// the player wins.
class DungeonService : public PlayerServiceOf<DungeonCollection> {
public:
    Task<> Initialize();

    static MoneyType GetDungeonKey(::TypeDungeon dungeonMode);
    static MoneyType GetDungeonReward(::TypeDungeon dungeonMode);
    static EarnSource GetEarnSource(::TypeDungeon mode);
    static std::string GetBattleType(::TypeDungeon mode);
    static bool IsUnlockDungeon(::TypeDungeon typeDungeon);

    // ---- levels ----

    // With `isCheckMax` it is never above the last level.
    int GetCurrentDungeonLevel(::TypeDungeon mode, bool isCheckMax) const;
    int GetMaxLevel(::TypeDungeon mode) const { return _rewards->GetMaxLevel(mode); }
    // The level that the player chose last, until the game ends; otherwise the next one.
    int GetSelectedDungeonLevel(::TypeDungeon mode) const;
    void SetSelectedDungeonLevel(::TypeDungeon mode, int levelSelect);
    bool IsDoneTut() const;  // the player has won in any dungeon

    // ---- keys ----

    int GetDungeonWatchAdNumber(::TypeDungeon mode) const;
    static int GetDungeonRegenWatchAdMaxNumber(::TypeDungeon) { return DungeonConstant::REGEN_WATCH_AD_MAX; }
    static int GetDungeonRegenMaxKey(::TypeDungeon) { return DungeonConstant::REGEN_MAX_KEY; }
    void ChangeDailyBonusTicket(int value);
    void OnDungeonWatchAdSuccess(::TypeDungeon mode);

    // ---- rewards ----

    std::vector<ResourceItem> GetDungeonClearReward(::TypeDungeon mode, int levelSelect) const {
        return _rewards->GetReward(mode, levelSelect);
    }
    int GetValueCurrentReward(::TypeDungeon mode, int levelSelect) const;
    // Takes a key, and returns the rewards of the selected level.
    std::vector<ResourceItem> OnDungeonWin(::TypeDungeon mode);
    // Repeats the highest level that the player has won, without a battle.
    Task<std::vector<ResourceItem>> OnDungeonSweep(::TypeDungeon mode, int quantity);

    bool GetNotification(::TypeDungeon typeDungeon) const;
    bool GetNotification() const;
    static void PushNotification();

    // ---- the present battle ----

    ::TypeDungeon TypeDungeon = ::TypeDungeon::coming_soon;
    int CurrentLevel = DungeonConstant::DEFAULT_LEVEL;
    int CurrentWave = 1;

    Task<> OpenGamePlayModeDungeon(::TypeDungeon typeDungeon, int level);
    void LoadNewDungeon();  // needs the hero
    const DungeonConfigCsv& GetConfig(::TypeDungeon mode) const { return _config->dungeonConfigs.Get(mode); }
    std::string BgName(::TypeDungeon mode) const { return fmt::format("bg_{}", GetConfig(mode).indexBg); }
    GridCell GridSize() const { return _config->sizeGrid; }
    int NumberWave() const { return _level.numberWave; }
    float PowerEnemyPoint() const { return _level.powerEnemyPoint; }
    std::vector<int> GetDataSpawnEnemies() const;
    void OnAllEnemyDead() { ++CurrentWave; }
    bool IsPassStage() const { return CurrentWave > NumberWave(); }

    // ---- for developers ----

    void CheatSelectedDungeonLevel(::TypeDungeon mode, int levelSelect) {
        _selectedLevels[mode] = levelSelect;
    }
    void CheatLevelDungeon(::TypeDungeon mode, int levelSelect);

    void UpdatePlayerCollection() override;

private:
    void FillNewCollection() override;
    void CheckAddKeyNewDungeon() const;
    void RefillKeys() const;
    void OnNewDay(bool pushNotification) override;
    int DailyKeys() const { return _playerData->BonusTicketDaily + DungeonConstant::REGEN_MAX_KEY; }
    std::vector<ResourceItem> PayLevel(::TypeDungeon mode, int level, const std::function<void()>& mark);

    const DungeonConfigData* _config = nullptr;
    const DungeonRewardConfigData* _rewards = nullptr;
    std::map<::TypeDungeon, int> _selectedLevels;
    DungeonLevelConfig _level;  // of the present battle
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::DungeonService& DungeonService() { return Single<::DungeonService>(); }
}
