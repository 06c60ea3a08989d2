#pragma once
#include "base/std.h"

// Reserves the data folder for one running game: two games would mix their saves. Throws if another game is
// using it.
class DataLock {
public:
    explicit DataLock(const std::string& folder);
    ~DataLock();
    DataLock(const DataLock&) = delete;

private:
    int _file;
};
