#pragma once
#include "base/messenger.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "modes/campaign/run/campaign_chest.h"
#include "modes/campaign/run/campaign_service.h"

class ScreenCampaign;

// A stage of the campaign: walk to a chest, let the player pack, fight a wave, and on.
class ManagerModeCampaign : public ManagerModeBase {
public:
    OptionalPart<CampaignChest> chest;

    Task<> OnOpenMode() override;
    void OnCloseMode() override;
    void OnEnemyDead(int instanceId, bool isDespawn) override;
    void ShowModalWin() override;
    void CheatWinMode() override;
    void CheatLoseMode() override;
    void CheatWinWave() override;

    void Update(float seconds) override;
    FIELDS_BEYOND(ManagerModeBase, chest)

private:
    ScreenCampaign* screenCampaign() const;

    Task<> MoveToChestWave();
    Task<> PlayerMoveToNewWay();

    void OnStartFight(const PlayGameMessage& message);
    Task<> SpawnEnemies();
    void SpawnEnemy(int enemyId);
    bool AreAllEnemiesDead() const { return _spawnEnemiesFinished && enemies.empty(); }
    void OnAllEnemiesDead(bool isHeroRevive);
    void WinStage();

    CampaignService& _campaignService = Single<CampaignService>();
    Subscriptions _subscriptions;
    bool initDone = false;
    bool _isWinWave = true;  // settled, or not yet begun
    bool _spawnEnemiesFinished = false;
    int _numberEnemies = 0;
};
