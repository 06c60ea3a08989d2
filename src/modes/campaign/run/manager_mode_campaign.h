#pragma once
#include "base/messenger.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "modes/campaign/run/campaign_chest.h"
#include "modes/campaign/run/campaign_service.h"

class EnemyBridge;
class ScreenCampaign;

// A stage of the campaign. The hero walks from stop to stop:
//
//   booster merchant ─→ chest ─→ bag ─→ fight ─┬─→ shop ─→ chest …
//                         ↑                    ├─→ chest …
//                         └── after a revive ──┘   or the stage is won
class ManagerModeCampaign : public ManagerModeBase {
public:
    OptionalPart<Object> chests;  // a CampaignChest for each id
    OptionalPart<NPCCampaign> NPCBooster;
    OptionalPart<NPCCampaign> NPCShop;
    OptionalPart<Object> posNPC;      // where merchants wait at the next stop
    OptionalPart<Object> chestTrail;  // flies from an open chest to the hero
    float jumpDuration = 0.25f;

    Task<> OnOpenMode() override;
    void OnCloseMode() override;
    void OnEnemyDead(int instanceId, bool isDespawn) override;
    void ShowModalWin() override;
    void ShowModalLose() override;
    void CheatWinMode() override;
    void CheatLoseMode() override;
    void CheatWinWave() override;

    void Update(float seconds) override;
    FIELDS_BEYOND(ManagerModeBase, chests, NPCBooster, NPCShop, posNPC, chestTrail, jumpDuration)

private:
    ScreenCampaign* screenCampaign() const;
    void Subscribe();
    Task<> LoadBattle();

    // ---- stops ----
    void GoToFirstStop();
    void ContinueOldGame();
    Task<> MoveToBooster();
    Task<> MoveToStartGame();
    Task<> MoveToChestWave(int idChest = PlayerCampaign::NONE);
    Task<> MoveToShopWave();
    Task<> MoveToOldItems();
    void HandleExitShop();
    Task<> PlayerMoveToNewWay();
    void StayBehind(NPCCampaign& merchant);
    void ComeToNextStop(NPCCampaign& merchant);
    CampaignChest& ShowChest(int idChest);
    void ShowAnimChest(CampaignChest& chest, const ChestConfig& config);

    // ---- a fight ----
    void OnStartFight(const PlayGameMessage& message);
    Task<> SpawnEnemies();
    EnemyBridge& SpawnEnemy(int enemyId, Vector2 position);
    void SpawnMinions(const SpawnMinionsMessage& message);
    void DropLoot(const EnemyBridge& enemy);
    void GruntNowAndThen(float seconds);
    bool AreAllEnemiesDead() const { return _spawnEnemiesFinished && enemies.empty(); }
    void OnAllEnemiesDead(bool isHeroRevive);
    void WinStage();

    // ---- the hero dies, or the player leaves ----
    void OnHeroDead();
    void OnHeroRevive();
    void OnQuitCampaign();
    void OnAppQuit();
    void PushTracking(BattleResult result);

    CampaignService& _campaignService = PlayerService::CampaignService();
    Subscriptions _subscriptions;
    bool initDone = false;
    bool _isWinWave = true;  // settled, or not yet begun
    bool _spawnEnemiesFinished = false;
    int _numberEnemies = 0;
    float _cd = 0;  // seconds since an enemy was heard
    float _randomPlayTime = 5;
};
