#include "engine/input.h"
#include "platform/cloud_folder.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "player/save/save_files.h"

// Before anybody asks for the network.
void RegisterPlayerSave() {
    PlayerSaveLoadService::Join(AuthCollection);
    // Its preference may take the network away, which the loading screen asks for first.
    Single<CloudFolder>();
    // Who leaves the game for a while may never come back to it.
    Single<Input>().Listen([](const InputEvent& event) {
        if (event.kind == InputEvent::Kind::Paused) Single<SaveFiles>().ForceToDisk();
    });
}
