#pragma once
#include "base/game.h"
#include "base/task.h"

struct CheatStatusMessage {};

// What a service does when all services start, and when they reload.
struct PlayerServiceSteps {
    std::function<Task<>()> Initialize;
    std::function<void()> ReloadData;  // takes the records of the new save

    // The usual steps of a service that owns a collection.
    template <class Service>
    static PlayerServiceSteps Of() {
        return {[] { return Single<Service>().Initialize(); },
                [] { Single<Service>().UpdatePlayerCollection(); }};
    }
};

// Gives access to the player's services, starts and reloads them. Each service is created at its first use. A
// feature adds the function for its own service below the class:
//
//   namespace PlayerService {
//   inline ::EnergyService& EnergyService() { return Single<::EnergyService>(); }
//   }
//
// The constructor of PlayerAuthService reads the save: use it only after the save is loaded.
namespace PlayerService {

// Registers a service. Throws if its name is missing in the orders in player_service.cpp. Names without a
// service are skipped there.
void Join(std::string_view name, PlayerServiceSteps steps);

// Starts all services. Call it once, after the save is loaded. An error in one service ends the start.
Task<> Initialize();
bool IsStarting();  // some services have no record yet
// Lets all services take the records of the new save.
void ReloadData();

// Developer mode: on from the start on the devices that the preference "developer_devices" lists.
bool& IsCheating();
Task<> ChangeCheatStatus();

}
