#pragma once
#include "base/std.h"

// Defines an enum together with the texts of its values and a parser:
//
//   #define GEAR_TYPES(X) X(none, -1) X(helmet, 0) X(armor, 1)
//   DEFINE_ENUM(GearType, GEAR_TYPES)
//
// A value named like a C++ keyword gets an underscore at its end, which its text leaves out.

template <class E>
struct EnumList;  // defined by DEFINE_ENUM, with an array `items` of value and text

namespace enum_text {
constexpr std::string_view WithoutUnderscore(std::string_view name) {
    return name.ends_with('_') ? name.substr(0, name.size() - 1) : name;
}
}

#define ENUM_ENTRY(name, value) name = value,
#define ENUM_ITEM(name, value) Item{Type::name, enum_text::WithoutUnderscore(#name)},
#define DEFINE_ENUM(Name, LIST)                                               \
    enum class Name : int32_t { LIST(ENUM_ENTRY) };                           \
    template <>                                                               \
    struct EnumList<Name> {                                                   \
        using Type = Name;                                                    \
        using Item = std::pair<Name, std::string_view>;                       \
        static constexpr std::string_view typeName = #Name;                   \
        static constexpr auto items = std::to_array<Item>({LIST(ENUM_ITEM)}); \
    };

template <class E>
concept ListedEnum = std::is_enum_v<E> && requires { EnumList<E>::items; };

template <ListedEnum E>
constexpr int32_t ToNumber(E value) {
    return static_cast<int32_t>(value);
}

// The name of the value, or its number if the enum does not declare it.
template <ListedEnum E>
std::string ToText(E value) {
    for (const auto& [item, text] : EnumList<E>::items) {
        if (item == value) return std::string(text);
    }
    return std::to_string(ToNumber(value));
}

template <ListedEnum E>
std::optional<E> ParseEnum(std::string_view text) {
    for (const auto& [item, name] : EnumList<E>::items) {
        if (name == text) return item;
    }
    return std::nullopt;
}

template <ListedEnum E>
bool IsDeclared(E value) {
    return std::ranges::any_of(EnumList<E>::items, [&](const auto& item) { return item.first == value; });
}
