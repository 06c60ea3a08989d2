#include "base/game.h"
#include "engine/tables.h"
#include "modes/campaign/run/booster_data_config.h"
#include "modes/campaign/run/campaign_config_data.h"
#include "modes/campaign/run/campaign_reward_config_data.h"
#include "modes/campaign/shop/shop_campaign_csv.h"

void RegisterCampaign() {
    auto& tables = Single<Tables>();
    tables.Register<CampaignConfigData>();
    tables.Register<CampaignRewardConfigData>();
    tables.Register<BoosterDataConfig>();
    tables.Register<ShopCampaignCsv>();
}
