#include "app/start/activity_data_conflict_select.h"
#include "app/start/activity_force_update.h"
#include "app/start/activity_reload_game.h"
#include "app/start/activity_start_game.h"

void RegisterStart() {
    Single<ComponentTypes>()
        .Register<ActivityStartGame, ActivityReloadGame, ActivityForceUpdate, ActivityDataConflictSelect,
                  SelectDataElement>();
}
