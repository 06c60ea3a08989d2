#include "game/windows/register_windows.h"
#include "game/windows/rewards/activity_short_reward.h"
#include "game/windows/rewards/customize_item_reward.h"
#include "game/windows/rewards/modal_show_rewards.h"
#include "game/windows/rewards/show_item_rewards_enhance_scroll.h"

void RegisterRewards() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ItemReward, ItemRewardComplete, CustomizeItemReward, SpecialReward, ShowItemRewards,
                   ShowItemRewardsAnim, RewardRowItem, ShowItemRewardsAnimEnhanceScroll, ModalShowRewards,
                   ModalShowRewardsSpecial, ModalShowUnlockItem, ShortItemReward, ActivityToastShortReward>();
}
