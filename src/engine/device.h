#pragma once
#include "base/std.h"

// Facts about the machine that the game runs on. A test sets them.
struct Device {
    Device();

    std::string uniqueId;  // 32 hexadecimal digits, the same at every start
    std::string model;
    std::string appVersion;  // a.b.c
    std::string culture;     // of the user interface, like "fr-CA"
    float dpi = 0;           // 0 when it is not known
    bool isNetworkReachable = true;  // without asking anybody
};
