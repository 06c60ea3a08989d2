#include "ui/navigation/args.h"

#include <cxxabi.h>

namespace {

std::string NameOf(const std::type_info& type) {
    std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), &std::free);
    return name ? name.get() : type.name();
}

}

void Args::Fail(size_t place, const std::type_info& wanted) const {
    std::string found = place < _values.size() ? NameOf(_values[place].type()) : "nothing";
    throw std::invalid_argument(
        fmt::format("{}: expected {} as argument {}, found {}", _window, NameOf(wanted), place, found));
}
