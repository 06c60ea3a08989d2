#include "app/start/start.h"

#include "app/main_menu/screen_main_menu.h"
#include "app/main_menu/sheet_campaign_ui.h"
#include "app/start/activity_data_conflict_select.h"
#include "app/start/activity_force_update.h"
#include "app/start/activity_reload_game.h"
#include "app/start/activity_start_game.h"
#include "app/start/initialize.h"
#include "app/start/register_features.h"
#include "engine/engine.h"
#include "engine/input.h"
#include "growth/heroes/modal_stat.h"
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
