#pragma once
#include "base/std.h"

// Writes a report when the game crashes: the calls that led there, in the file crash.txt in the data folder.
// Off until it is switched on.
class CrashReports {
public:
    virtual ~CrashReports();
    virtual void SetCollectionEnabled(bool isEnabled);

private:
    bool _isEnabled = false;
};
