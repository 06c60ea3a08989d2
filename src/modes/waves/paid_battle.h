#pragma once
#include "base/task.h"
#include "words/campaign_types.h"

// Opens a battle that costs something, for example energy or tickets. `pay` takes the price as the battle
// opens; all changes are saved together. Does nothing while another battle is open or opening, so two taps
// pay only once. If the battle fails to open, `payBack` runs before the error reaches the caller.
//
//   co_await OpenPaidBattle(GameplayMode::tower, [&] { SpendTicket(1); }, [&] { AddTicket(1); });
Task<> OpenPaidBattle(GameplayMode mode, std::function<void()> pay, std::function<void()> payBack = {});
