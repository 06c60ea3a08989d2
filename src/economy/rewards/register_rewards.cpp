#include "economy/rewards/activity_short_reward.h"
#include "economy/rewards/modal_show_rewards.h"
#include "economy/rewards/show_item_rewards_enhance_scroll.h"
#include "lobby/shop/customize_item_reward.h"
#include "windows/service/register_windows.h"

void RegisterRewards() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ItemReward, ItemRewardComplete, CustomizeItemReward, SpecialReward, ShowItemRewards,
                   ShowItemRewardsAnim, RewardRowItem, ShowItemRewardsAnimEnhanceScroll, ModalShowRewards,
                   ModalShowRewardsSpecial, ModalShowUnlockItem, ShortItemReward, ActivityToastShortReward>();
}
