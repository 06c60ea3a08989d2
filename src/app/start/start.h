#pragma once
#include "engine/window.h"

struct StartOptions {
    bool beginsInBattle = true;  // new players start in a battle, before the main screen
    bool isHomeQuiet = false;    // no lessons, offers or icons of new features by themselves
};

// Starts the engine, registers widgets and features, and begins the game in this window. After that, the
// frames do the work.
void StartGame(Window& window, StartOptions options = {});

// Ends the running game and starts it again, as if the player had closed and opened it.
void RestartGame();
bool IsRestartWanted();
