#include "lobby/shop/activity_not_enough_resource.h"
#include "lobby/shop/customize_item_reward.h"
#include "lobby/shop/supplies_pack_ui.h"

void RegisterShop() {
    Single<ComponentTypes>()
        .Register<ActivityNotEnoughResource, NotEnoughItemReward, SuppliesPackUI, DirectionItemUI,
                  CustomizeItemReward>();
}
