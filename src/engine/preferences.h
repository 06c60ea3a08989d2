#pragma once
#include "base/value.h"

// Settings of this device that belong to no save: texts by key, kept in preferences.json of the data folder.
class Preferences {
public:
    std::string Get(std::string_view key);  // empty when it was never set
    void Set(std::string_view key, std::string value);
    // Writes all settings to the disk now. A failure is logged.
    void Flush();

private:
    void Load();
    std::optional<ValueMap> _values;
    bool _isOutOfReach = false;  // the file exists, but cannot be read now
    bool _isDamaged = false;     // the file can be read, but holds no preferences
};
