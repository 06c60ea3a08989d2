#pragma once
#include "base/task.h"
#include "words/campaign_types.h"

// Opens a battle for a price: energy, tickets. `pay` takes it in the same moment, and all that it changes is
// saved together. Nothing happens while another battle is open or opening, so two taps pay once. When the
// battle does not open, `payBack` comes before the error reaches the caller.
//
//   co_await OpenPaidBattle(GameplayMode::tower, [&] { SpendTicket(1); }, [&] { AddTicket(1); });
Task<> OpenPaidBattle(GameplayMode mode, std::function<void()> pay, std::function<void()> payBack = {});
