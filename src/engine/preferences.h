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
    bool _isUnread = false;  // there is a file, but it made no sense
};
