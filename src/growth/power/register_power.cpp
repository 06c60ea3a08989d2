#include "engine/tables.h"
#include "growth/power/activity_toast_power.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "growth/power/power_service.h"
#include "growth/power/power_ui.h"

void RegisterPower() {
    Single<Tables>().Register<PowerConfigData>();
    PlayerService::Join("EffectService",
                        {.Initialize = [] { return PlayerService::EffectService().Initialize(); },
                         .ReloadData = [] { PlayerService::EffectService().ReloadData(); }});
    PlayerService::Join("PlayerStatService",
                        {.Initialize = [] { return PlayerService::PlayerStatService().Initialize(); },
                         .ReloadData = [] { PlayerService::PlayerStatService().ReloadStats(); }});
    PlayerService::Join("PowerService",
                        {.Initialize = [] { return PlayerService::PowerService().Initialize(); },
                         .ReloadData = [] { PlayerService::PowerService().ReloadData(); }});
    Single<ComponentTypes>().Register<ActivityToastPower, ToastPowerItemUI, PowerUI>();
}
