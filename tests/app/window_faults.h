#pragma once
#include "engine/object.h"

// Returns everything that a player would take for a mistake in this window, one line each: texts that are cut
// off, broken, tiny, missing or outside the screen, widgets that cover each other, and buttons that are hard
// to hit.
std::vector<std::string> FindFaults(const Object& window);
