#pragma once
#include "engine/object.h"

// What a player would take for a mistake in what a window shows now, one line each: texts that are cut off,
// broken, tiny, missing or beside the screen, things that cover each other, and buttons that a finger cannot
// hit well.
std::vector<std::string> FindFaults(const Object& window);
