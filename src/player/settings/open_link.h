#pragma once
#include "base/std.h"

// Opens a link of LinkConfigData. If it is a page that ships with the game, a toast names its file: there may
// be no browser. `isQuiet` leaves the toast out, where it would cover something.
void OpenLink(const std::string& link, bool isQuiet = false);
