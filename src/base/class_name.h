#pragma once
#include "base/std.h"

// The name of a class, without namespaces and outer classes.
template <class T>
constexpr std::string_view ClassName() {
    constexpr std::string_view signature = __PRETTY_FUNCTION__;  // … [T = Place::Name]
    constexpr size_t begin = signature.find_last_of(" :") + 1;
    return signature.substr(begin, signature.size() - begin - 1);
}
