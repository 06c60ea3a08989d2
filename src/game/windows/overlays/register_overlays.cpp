#include "game/windows/overlays/activity_gold_drop.h"
#include "game/windows/overlays/activity_loading.h"
#include "game/windows/overlays/activity_reward_fly.h"
#include "game/windows/overlays/activity_stop_touch_screen.h"
#include "game/windows/overlays/activity_touch_effect.h"
#include "game/windows/overlays/activity_transition.h"
#include "game/windows/register_windows.h"

void RegisterOverlays() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ActivityLoading, ActivityStopTouchScreen, ActivityTouchEffect, ActivityTransition,
                   CloudTransitionEffect, UIActivityRewardFly, ItemFly, UIActivityGoldDrop, GoldDropFly>();
}
