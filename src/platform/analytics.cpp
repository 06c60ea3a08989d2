#include "platform/analytics.h"

void Analytics::LogEvent(const std::string& name, const ValueMap& parameters) { _file.Add(name, parameters); }

void Analytics::SetUserProperty(const std::string& name, const std::string& value) {
    const Value* known = _properties.Find(name);
    if (known && *known == Value(value)) return;
    ValueMap changed;
    changed.Set(name, value);
    _file.Add("user property", changed);
    _properties.Set(name, value);
}
