#pragma once
#include "base/value.h"

// Small choices of this device that belong to no save: texts by key, kept in one file.
class Preferences {
public:
    std::string Get(std::string_view key);  // empty when it was never set
    void Set(std::string_view key, std::string value);
    // Writes to the disk now; a failure is logged.
    void Flush();

private:
    void Load();
    std::optional<ValueMap> _values;
    // There is a file, but …
    bool _isOutOfReach = false;  // it cannot be read now
    bool _isDamaged = false;     // it makes no sense
};
