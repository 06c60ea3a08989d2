#include "modes/campaign/run/campaign_service.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "modes/campaign/campaign_messages.h"
#include "words/campaign_types.h"

int CampaignService::NumberWave() const { return 1; }

void CampaignService::LoadNewCampaignData() {
    CurrentWave = 1;
    Single<GameplayModeController>().IsFight = false;
}

void CampaignService::SpawnNewWeapon() { WorldMessenger::Pub(EnterWayMessage{CurrentWave, {{.id = 2}}}); }

std::vector<int> CampaignService::GetDataSpawnEnemies() const { return {1}; }

void CampaignService::OnFight() {
    itemGrid->PlayGame();
    WorldMessenger::Pub(StartBattleMessage());
}

// After a revive the same wave comes again.
void CampaignService::OnAllEnemyDead(bool isHeroRevive) {
    if (!isHeroRevive) ++CurrentWave;
    Single<GameplayModeController>().IsFight = false;
    if (itemGrid) itemGrid->ResetAllWeapon();
}

void CampaignService::SetLevelMaxCampaign(int levelNext) {
    _levelNext = std::max(_levelNext, levelNext);
    WorldMessenger::Pub(PassCampaignMessage{levelNext});
}
