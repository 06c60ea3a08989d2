#include "game/windows/register_windows.h"
#include "game/windows/rewards/activity_short_reward.h"
#include "game/windows/rewards/customize_item_reward.h"
#include "game/windows/rewards/modal_show_rewards.h"
#include "game/windows/rewards/show_item_rewards_enhance_scroll.h"

void RegisterRewards() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ItemReward>("ItemReward");
    types.Register<ItemRewardComplete>("ItemRewardComplete");
    types.Register<CustomizeItemReward>("CustomizeItemReward");
    types.Register<SpecialReward>("SpecialReward");
    types.Register<ShowItemRewards>("ShowItemRewards");
    types.Register<ShowItemRewardsAnim>("ShowItemRewardsAnim");
    types.Register<RewardRowItem>("RewardRowItem");
    types.Register<ShowItemRewardsAnimEnhanceScroll>("ShowItemRewardsAnimEnhanceScroll");
    types.Register<ModalShowRewards>("ModalShowRewards");
    types.Register<ModalShowRewardsSpecial>("ModalShowRewardsSpecial");
    types.Register<ModalShowUnlockItem>("ModalShowUnlockItem");
    types.Register<ShortItemReward>("ShortItemReward");
    types.Register<ActivityToastShortReward>("ActivityToastShortReward");
}
