#pragma once
#include "engine/window.h"

struct StartOptions {
    bool beginsInBattle = true;  // a new player, before he sees the main screen
    bool isHomeQuiet = false;    // no icons of new features, lessons and offers that come by themselves
};

// Makes engine, widgets and features ready and begins the game in this window; from then on the frames carry
// it.
void StartGame(Window& window, StartOptions options = {});

// Ends the running game and begins anew, as if it had been closed and opened again.
void RestartGame();
bool IsRestartWanted();
