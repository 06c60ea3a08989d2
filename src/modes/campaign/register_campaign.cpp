#include "engine/tables.h"
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/booster_data_config.h"
#include "modes/campaign/run/campaign_config_data.h"
#include "modes/campaign/run/campaign_reward_config_data.h"
#include "modes/campaign/run/manager_mode_campaign.h"
#include "modes/campaign/screen/activity_booster_campaign.h"
#include "modes/campaign/screen/ad_offers.h"
#include "modes/campaign/screen/modal_revive_hero.h"
#include "modes/campaign/screen/modal_stat_campaign.h"
#include "modes/campaign/screen/result_windows.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/campaign/screen/tutorial_campaign.h"
#include "modes/campaign/screen/wave_campaign_ui.h"
#include "modes/campaign/shop/shop_campaign_csv.h"
#include "player/badges/notification_service.h"
#include "player/save/player_save_load_service.h"
#include "words/feature_calls.h"

namespace {

// Also works while the save is still loading.
CampaignProgress GetCampaignProgress() {
    auto saved = Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot();
    if (!saved) return {};
    return {saved->CampaginLevelPassMax, saved->IndexWavePass, saved->PlayCount};
}

}

void RegisterCampaign() {
    PlayerSaveLoadService::Join(CampaignCollection);
    PlayerService::Join("CampaignService", PlayerServiceSteps::Of<CampaignService>());
    NotificationService::Join(NotificationType::FIRST_REWARD,
                              [] { return PlayerService::CampaignService().CanClaimFirstWinReward(); });
    FeatureCalls& calls = Single<FeatureCalls>();
    calls.GetCampaignProgress = GetCampaignProgress;
    calls.GetGamePlayConfig = [] { return PlayerService::CampaignService().GamePlayConfig(); };
    calls.UnlockItem = [](int id) { PlayerService::CampaignService().UnlockItem(id); };
    calls.ResetUnlockItem = [] { PlayerService::CampaignService().ResetUnlockItem(); };
    calls.IsItemUnlock = [](int id) { return PlayerService::CampaignService().IsItemUnlock(id); };
    auto& tables = Single<Tables>();
    tables.Register<CampaignConfigData>();
    tables.Register<CampaignRewardConfigData>();
    tables.Register<BoosterDataConfig>();
    tables.Register<ShopCampaignCsv>();
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ModalShopCampaign, ShopCampaignUI>();
    types.Register<ItemUnused, SaveSlotCampaign, ItemGridCampaign, BagPocket>();
    types.Register<ManagerModeCampaign, CampaignChest, NPCCampaign>();
    types.Register<ScreenCampaign, TutorialCampaign, WaveCampaignUI, WaveNodeUI>();
    types.Register<ModalStatCampaign, StatInfoCampaign, ShopCampaignInfoUI>();
    types.Register<ModalRewardAdsCampaign, ModalSaveSlotAds, ModalReviveHero>();
    types.Register<BoosterCampaignUI, ActivityBoosterCampaign>();
    types.Register<ActivityWinCampaign, ActivityLoseCampaign, ActivityReviveCampaign>();
}
