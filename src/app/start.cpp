#include "app/start.h"

#include "app/activity_start_game.h"
#include "app/initialize.h"
#include "app/register_features.h"
#include "engine/engine.h"
#include "ui/components.h"

void StartGame(Window& window) {
    StartEngine();
    RegisterUiComponents();
    Single<ComponentTypes>().Register<ActivityStartGame>("ActivityStartGame");
    RegisterFeatures();
    Game::Current().Provide(std::make_unique<Initialize>(window));
}
