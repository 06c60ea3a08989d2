#pragma once
#include "base/game.h"
#include "base/task.h"

struct CheatStatusMessage {};

// How one service takes part in the start and in the reload of the player's services.
struct PlayerServiceSteps {
    std::function<Task<>()> Initialize;
    std::function<void()> ReloadData;  // takes the replaced save

    // The usual steps of a service that owns a collection.
    template <class Service>
    static PlayerServiceSteps Of() {
        return {[] { return Single<Service>().Initialize(); },
                [] { Single<Service>().UpdatePlayerCollection(); }};
    }
};

// The one place through which the player's services are reached, started and reloaded. Each is made when it
// is first asked for; a feature adds the operation that gives its own, beside the class:
//
//   namespace PlayerService {
//   inline ::EnergyService& EnergyService() { return Single<::EnergyService>(); }
//   }
//
// PlayerAuthService, DungeonService and TutorialService take the save when they are made: ask for them after
// it is loaded.
namespace PlayerService {

// A feature joins under the name that the orders know; names that nobody joined are skipped.
void Join(std::string_view name, PlayerServiceSteps steps);

// Starts all services, once, after the save is loaded. An error ends it.
Task<> Initialize();
bool IsStarting();  // some services have no record yet
// Makes the services take the save that replaced the one they hold.
void ReloadData();

// Developer mode: on from the start on the devices that the preference "developer_devices" lists.
bool& IsCheating();
Task<> ChangeCheatStatus();

}
