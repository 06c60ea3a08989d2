#pragma once
#include "engine/window.h"

// Makes engine, widgets and features ready and begins the game in this window; from then on the frames carry it.
void StartGame(Window& window);
