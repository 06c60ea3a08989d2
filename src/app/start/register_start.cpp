#include "app/start/activity_data_conflict_select.h"
#include "app/start/activity_force_update.h"
#include "app/start/activity_reload_game.h"
#include "app/start/activity_start_game.h"
#include "app/start/left_run.h"
#include "lobby/popups/home_line.h"

void RegisterStart() {
    HomeLine::Join(HomeTurn::left_run, [] { return Single<LeftRun>().Ask(); });
    Single<ComponentTypes>()
        .Register<ActivityStartGame, ActivityReloadGame, ActivityForceUpdate, ActivityDataConflictSelect,
                  SelectDataElement>();
}
