#include "app/start.h"

#include "app/initialize.h"
#include "app/loading/activity_data_conflict_select.h"
#include "app/loading/activity_force_update.h"
#include "app/loading/activity_reload_game.h"
#include "app/loading/activity_start_game.h"
#include "app/main_menu/modal_stat.h"
#include "app/main_menu/screen_main_menu.h"
#include "app/main_menu/sheet_campaign_ui.h"
#include "app/register_features.h"
#include "engine/engine.h"
#include "engine/input.h"
#include "ui/components.h"

namespace {

void RegisterLoadingAndMainMenu() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ActivityStartGame, ActivityReloadGame, ActivityForceUpdate, ActivityDataConflictSelect,
                   SelectDataElement, ModalStat, ScreenMainMenu, SheetCampaignUI>();
}

struct RestartWish {
    bool isWanted = false;
};

}

void StartGame(Window& window) {
    StartEngine();
    RegisterUiComponents();
    RegisterFeatures();
    RegisterLoadingAndMainMenu();
    Game::Current().Provide(std::make_unique<Initialize>(window));
}

void RestartGame() {
    Single<RestartWish>().isWanted = true;
    Single<Input>().Add({.kind = InputEvent::Kind::Quit});
}

bool IsRestartWanted() { return Single<RestartWish>().isWanted; }
