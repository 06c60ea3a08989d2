#include "economy/money/money_service.h"
#include "economy/rewards/activity_preview_item.h"
#include "economy/rewards/activity_reward_fly.h"
#include "economy/rewards/activity_short_reward.h"
#include "economy/rewards/modal_show_rewards.h"
#include "economy/rewards/modal_show_rewards_special.h"
#include "economy/rewards/preview_item_ui.h"
#include "economy/rewards/resource_config_data.h"
#include "economy/rewards/resource_routes.h"
#include "economy/rewards/reward_item_ui.h"
#include "economy/rewards/show_item_rewards_enhance_scroll.h"
#include "engine/tables.h"

namespace {

// Money has no `Sub`. ResourceService::Sub() takes it through MoneyService, which also reports it.
void JoinMoneyRoutes() {
    auto isCurrency = [](const ResourceItem& item) {
        return item.Id >= 0 && IsDeclared(static_cast<MoneyType>(item.Id));
    };
    auto add = [](const ResourceItem& item) {
        PlayerService::MoneyService().AddMoney(static_cast<MoneyType>(item.Id), item.Quantity, true);
    };
    ResourceRoutes::Join(ResourceType::money, {.Add = add, .Knows = isCurrency});
    auto changeBonus = [](const ResourceItem& item, int percent) {
        PlayerService::MoneyService().ChangeValueBonus(static_cast<MoneyType>(item.Id), percent);
    };
    ResourceRoutes::Join(ResourceType::bonus_money,
                         {.Add = [=](const ResourceItem& item) { changeBonus(item, item.Quantity); },
                          .Sub = [=](const ResourceItem& item) { changeBonus(item, -item.Quantity); },
                          .Knows = isCurrency});
}

}

void RegisterRewards() {
    Single<Tables>().Register<ResourceConfigData>();
    JoinMoneyRoutes();
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ItemReward, ItemRewardComplete, SpecialReward, ShowItemRewards, ShowItemRewardsAnim,
                   RewardRowItem, ShowItemRewardsAnimEnhanceScroll, ModalShowRewards, ChestReward,
                   ModalShowRewardsSpecial, ModalShowUnlockItem, ShortItemReward, ActivityToastShortReward,
                   ActivityPreviewItem, PreviewItemUI, UIActivityRewardFly, ItemFly, RewardItemUI>();
}
