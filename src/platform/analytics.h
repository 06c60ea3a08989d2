#pragma once
#include "platform/report_file.h"

// Records what players do. On a desktop the records go to the file analytics.txt in the data folder; tests
// and other platforms provide a class of their own.
class Analytics {
public:
    virtual ~Analytics() = default;
    // Parameters keep their order. Their values are texts, whole numbers, numbers or empty.
    virtual void LogEvent(const std::string& name, const ValueMap& parameters);
    virtual void SetUserProperty(const std::string& name, const std::string& value);

private:
    ReportFile _file{"analytics.txt"};
    ValueMap _properties;  // last values written: every event sets them all
};
