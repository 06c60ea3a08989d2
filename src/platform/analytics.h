#pragma once
#include "platform/report_file.h"

// Where the game reports what the player does. On a desktop that is the file analytics.txt of the data
// folder; tests and other platforms provide their own.
class Analytics {
public:
    virtual ~Analytics() = default;
    // Parameters keep their order and are texts, whole numbers, numbers or empty.
    virtual void LogEvent(const std::string& name, const ValueMap& parameters);
    virtual void SetUserProperty(const std::string& name, const std::string& value);

private:
    ReportFile _file{"analytics.txt"};
    ValueMap _properties;  // as last written: every event sets them all
};
