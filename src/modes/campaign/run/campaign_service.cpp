#include "modes/campaign/run/campaign_service.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "engine/tables.h"
#include "modes/campaign/campaign_messages.h"
#include "words/campaign_types.h"
#include "words/game_play_constant.h"

int CampaignService::NumberWave() const { return 1; }

void CampaignService::LoadNewCampaignData() {
    CurrentWave = 1;
    _bonusSlots = 0;
    _isUnlockSaveSlot = false;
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

// ---- the bag ----

const GridMapDataCsv& CampaignService::GetDataGrid(std::vector<GridCell>& locked) const {
    int slots = GamePlayConstant::NUMBER_SLOTS_START + _bonusSlots;
    return Single<Tables>().Load<DataGridMapConfig>().GetCurrentConfigMap(slots, locked);
}

bool CampaignService::IsShowAdsMoreSlot() const {
    constexpr float rarely = 0.2f;
    return _bonusSlots == 0 && Single<Random>().Range(0.1f, 1.0f) >= rarely;
}

void CampaignService::AddNewSlotBonus(bool isWatched) {
    if (!isWatched) return;
    ++_bonusSlots;
    WorldMessenger::Pub(UnlockNewSlotMessage());
}

void CampaignService::SaveOldData() {
    if (!itemGrid) return;
    auto records = [](const std::vector<InventoryItem*>& items) {
        std::vector<DataWeaponSpawnToFirestore> saved;
        for (const InventoryItem* item : items) {
            saved.emplace_back(item->ID(), item->level, item->Position, item->IsExtraItem);
        }
        return saved;
    };
    _inGrid = records(itemGrid->WeaponsInBag());
    _inWait = records(itemGrid->GetWeaponUnused());
    const InventoryItem* kept = itemGrid->ItemSaveSlot();
    _inSaveSlot =
        kept ? records({itemGrid->ItemSaveSlot()}).front() : DataWeaponSpawnToFirestore{-1, 0, {}, false};
}
