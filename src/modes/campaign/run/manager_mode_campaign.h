#pragma once
#include "modes/campaign/run/campaign_chest.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/waves/manager_mode_waves.h"

class ScreenCampaign;

// A run through a level of the campaign. The hero walks from stop to stop:
//
//   booster merchant ─→ chest ─→ bag ─→ fight ─┬─→ shop ─→ chest …
//                         ↑                    ├─→ chest …
//                         └── after a revive ──┘   or the level is won
class ManagerModeCampaign : public ManagerModeWaves {
public:
    OptionalPart<Object> chests;  // a CampaignChest for each id
    OptionalPart<NPCCampaign> NPCBooster;
    OptionalPart<NPCCampaign> NPCShop;
    OptionalPart<Object> posNPC;      // place of a merchant at the next stop
    OptionalPart<Object> chestTrail;  // flies from an open chest to the hero
    float jumpDuration = 0.25f;

    Task<> OnOpenMode() override;
    void OnCloseMode() override;
    void ShowModalWin() override;
    void ShowModalLose() override;
    void CheatWinMode() override;
    void CheatLoseMode() override;

    FIELDS_BEYOND(ManagerModeWaves, chests, NPCBooster, NPCShop, posNPC, chestTrail, jumpDuration)

private:
    ScreenCampaign* screenCampaign() const;
    void Subscribe();
    bool IsOldGame() const override { return _campaignService.IsOldGame; }
    std::string BgName() const override;
    void OnHeroReady() override;
    void OnScreenReady() override;

    // ---- stops ----
    void Begin() override;
    void GoToFirstStop();
    void ContinueOldGame();
    Task<> MoveToBooster();
    Task<> MoveToStartGame();
    Task<> MoveToChestWave(int idChest = PlayerCampaign::NONE);
    Task<> MoveToShopWave();
    Task<> MoveToOldItems();
    Task<> HandleExitShop();
    void StayBehind(NPCCampaign& merchant);
    void ComeToNextStop(NPCCampaign& merchant);
    CampaignChest& ShowChest(int idChest);
    void CloseChest() const;
    Task<> OpenChest(CampaignChest& chest, ChestConfig config);
    Task<> TakeItems(ChestConfig chest);
    Task<> SlideView(bool isFight);

    // ---- a fight ----
    Task<> MakeRoom() override;
    std::vector<int> GetDataSpawnEnemies() override { return _campaignService.GetDataSpawnEnemies(); }
    Stats GetStatsEnemy(int enemyId) override;
    void OnEnemyGone(const EnemyBridge& enemy, bool isKilled) override;
    void DropLoot(const EnemyBridge& enemy);
    void OnWaveWon() override { OnWaveOver(false); }
    void OnWaveOver(bool isHeroRevive);
    void WinStage();

    // ---- the hero dies, or the player leaves ----
    void OnHeroFallen() override;
    void AskForRevive(std::function<void()> openQuestion);
    void OnHeroRevive() override;
    void OnQuitCampaign();
    void OnAppQuit();
    void PushTracking(BattleResult result);

    CampaignService& _campaignService = PlayerService::CampaignService();
};
