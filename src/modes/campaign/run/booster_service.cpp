#include "modes/campaign/run/booster_service.h"

#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"

void BoosterService::ResetBooster() { *this = {}; }

void BoosterService::ActiveBoosterEffect(int id) {
    ActiveBoosterEffectOld(id);
    Handle<ItemGridCampaign> bag = Single<CampaignService>().itemGrid;
    if (id == ToNumber(BoosterType::level_max_item_start) && bag) bag->UpgradeItemStartToLevelMax();
}

void BoosterService::ActiveBoosterEffectOld(int id) {
    if (id < 0) return;
    const BoosterConfigCsv& booster = Single<Tables>().Load<BoosterDataConfig>().boosterConfig.Get(id);
    switch (booster.boosterType) {
        case BoosterType::enemy_down_hp: ValueReduceHealthEnemy = booster.valueBooster; break;
        case BoosterType::free_revive: NumberReviveFree = static_cast<int>(booster.valueBooster); break;
        case BoosterType::x2_gold: GoldMultiplier = booster.valueBooster; break;
        case BoosterType::level_max_item_start:
        case BoosterType::none: break;
    }
}
