#include "game/windows/overlays/activity_gold_drop.h"
#include "game/windows/overlays/activity_loading.h"
#include "game/windows/overlays/activity_reward_fly.h"
#include "game/windows/overlays/activity_stop_touch_screen.h"
#include "game/windows/overlays/activity_touch_effect.h"
#include "game/windows/overlays/activity_transition.h"
#include "game/windows/register_windows.h"

void RegisterOverlays() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ActivityLoading>("ActivityLoading");
    types.Register<ActivityStopTouchScreen>("ActivityStopTouchScreen");
    types.Register<ActivityTouchEffect>("ActivityTouchEffect");
    types.Register<ActivityTransition>("ActivityTransition");
    types.Register<CloudTransitionEffect>("CloudTransitionEffect");
    types.Register<UIActivityRewardFly>("UIActivityRewardFly");
    types.Register<ItemFly>("ItemFly");
    types.Register<UIActivityGoldDrop>("UIActivityGoldDrop");
    types.Register<GoldDropFly>("GoldDropFly");
}
