#include "app/start/start.h"

#include "app/start/initialize.h"
#include "app/start/register_features.h"
#include "engine/engine.h"
#include "engine/input.h"
#include "lobby/popups/home_line.h"
#include "ui/components.h"

namespace {

struct RestartWish {
    bool isWanted = false;
};

}

void StartGame(Window& window, StartOptions options) {
    Single<StartOptions>() = options;
    StartEngine();
    RegisterUiComponents();
    RegisterFeatures();
    Single<HomeLine>().isQuiet = options.isHomeQuiet;
    Game::Current().Provide(std::make_unique<Initialize>(window));
}

void RestartGame() {
    Single<RestartWish>().isWanted = true;
    Single<Input>().Add({.kind = InputEvent::Kind::Quit});
}

bool IsRestartWanted() { return Single<RestartWish>().isWanted; }
