#pragma once
#include "base/log.h"
#include "ui/drop_down.h"
#include "ui/text_field.h"

// Offers the values of an enum by their names, beginning with `first`.
template <ListedEnum E>
void OfferValues(DropDown& options, E first = EnumList<E>::items.front().first) {
    std::vector<std::string> names;
    for (const auto& [value, name] : EnumList<E>::items) {
        if (value >= first) names.emplace_back(name);
    }
    options.SetOptions(std::move(names));
}

template <ListedEnum E>
E ChosenValue(const DropDown& options) {
    return *ParseEnum<E>(options.Text());
}

// Returns the number in the field. If it contains anything else, logs `otherwise` and returns nothing.
inline std::optional<int> NeedNumber(const TextField& field,
                                     std::string_view otherwise = "Value wrong format int") {
    std::optional<int> number = field.Number();
    if (!number) LogHelper::LogError(std::string(otherwise));
    return number;
}
