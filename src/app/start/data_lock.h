#pragma once
#include "base/std.h"

// Keeps the data folder for one running game: two of them would mix their saves. Throws when it is taken.
class DataLock {
public:
    explicit DataLock(const std::string& folder);
    ~DataLock();
    DataLock(const DataLock&) = delete;

private:
    int _file;
};
