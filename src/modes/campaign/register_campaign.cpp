#include "engine/tables.h"
#include "modes/campaign/bag/fx_text.h"
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/booster_data_config.h"
#include "modes/campaign/run/campaign_config_data.h"
#include "modes/campaign/run/campaign_reward_config_data.h"
#include "modes/campaign/run/manager_mode_campaign.h"
#include "modes/campaign/screen/activity_boss_fight.h"
#include "modes/campaign/screen/activity_win_campaign.h"
#include "modes/campaign/screen/ad_offers.h"
#include "modes/campaign/screen/modal_stat_campaign.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/campaign/shop/shop_campaign_csv.h"

void RegisterCampaign() {
    auto& tables = Single<Tables>();
    tables.Register<CampaignConfigData>();
    tables.Register<CampaignRewardConfigData>();
    tables.Register<BoosterDataConfig>();
    tables.Register<ShopCampaignCsv>();
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<InventoryItem, ItemLook, CoolDownShade, FxText>();
    types.Register<ItemUnused, SaveSlotCampaign, ItemGridCampaign, CellGrid>();
    types.Register<ManagerModeCampaign, CampaignChest>();
    types.Register<ModalRewardAdsCampaign, ModalSaveSlotAds>();
    types.Register<ScreenCampaign, ActivityBossFight, ActivityWinCampaign, ModalStatCampaign>();
}
