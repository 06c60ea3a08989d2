#include "engine/tables.h"
#include "player/unlock/ui_unlock_feature.h"
#include "player/unlock/unlock_feature_service.h"

void RegisterUnlock() {
    Single<Tables>().Register<UnlockFeatureConfigData>();
    Single<ComponentTypes>().Register<UIUnlockFeature>();
    UnlockConditionHelper::Join<CampaignUnlockCondition>();
    UnlockConditionHelper::Join<ClosedUnlockCondition>();
    PlayerSaveLoadService::Join(UnlockFeatureCollection);
    PlayerServiceSteps steps = PlayerServiceSteps::Of<UnlockFeatureService>();
    steps.ReloadData = [] {
        PlayerService::UnlockFeatureService().UpdatePlayerCollection();
        PlayerService::UnlockFeatureService().ReloadData();
    };
    PlayerService::Join("UnlockFeatureService", std::move(steps));
}
