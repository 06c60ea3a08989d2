#pragma once
#include "base/std.h"

// Leaves a report when the game crashes: where it was, in the file crash.txt of the data folder. Off until it
// is switched on.
class CrashReports {
public:
    virtual ~CrashReports();
    virtual void SetCollectionEnabled(bool isEnabled);

private:
    bool _isEnabled = false;
};
