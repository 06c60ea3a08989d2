#include "engine/input.h"
#include "platform/cloud_folder.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "player/save/save_files.h"

// Must run before the game first checks the connection.
void RegisterPlayerSave() {
    PlayerSaveLoadService::Join(AuthCollection);
    // Its preference can switch the network off, and the loading screen checks the network first.
    Single<CloudFolder>();
    // The player may never return to a paused game.
    Single<Input>().Listen([](const InputEvent& event) {
        if (event.kind == InputEvent::Kind::Paused) Single<SaveFiles>().ForceToDisk();
    });
}
