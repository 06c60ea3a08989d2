#include "player/save/firestore_utils.h"

namespace {

// Returns the field, or null if the document does not have it.
template <class T>
const T* FindAs(const ValueMap& data, std::string_view tag) {
    const Value* value = data.Find(tag);
    if (!value) return nullptr;
    if (const T* found = value->As<T>()) return found;
    throw std::invalid_argument(fmt::format("{} holds {}", tag, value->KindName()));
}

template <class T>
T CopyOrEmpty(const ValueMap& data, std::string_view tag) {
    const Value* value = data.Find(tag);
    return value && !value->IsNull() ? *FindAs<T>(data, tag) : T();
}

}

int FirestoreUtils::ToInt(const ValueMap& data, std::string_view tag, int defaultValue) {
    return static_cast<int>(ToLong(data, tag, defaultValue));
}

int64_t FirestoreUtils::ToLong(const ValueMap& data, std::string_view tag, int64_t defaultValue) {
    const int64_t* number = FindAs<int64_t>(data, tag);
    return number ? *number : defaultValue;
}

float FirestoreUtils::ToFloat(const ValueMap& data, std::string_view tag, int defaultValue) {
    const double* number = FindAs<double>(data, tag);
    return static_cast<float>(number ? *number : defaultValue);
}

bool FirestoreUtils::ToBool(const ValueMap& data, std::string_view tag, bool defaultValue) {
    const bool* flag = FindAs<bool>(data, tag);
    return flag ? *flag : defaultValue;
}

DateTime FirestoreUtils::ToDateTime(const ValueMap& data, std::string_view tag, DateTime defaultValue) {
    const DateTime* time = FindAs<DateTime>(data, tag);
    return time ? *time : defaultValue;
}

std::string FirestoreUtils::ToString(const ValueMap& data, std::string_view tag) {
    return CopyOrEmpty<std::string>(data, tag);
}

ValueList FirestoreUtils::ToList(const ValueMap& data, std::string_view tag) {
    return CopyOrEmpty<ValueList>(data, tag);
}

std::vector<int> FirestoreUtils::ToListInt(const ValueMap& data, std::string_view tag) {
    std::vector<int> numbers;
    for (const Value& item : ToList(data, tag)) {
        const int64_t* number = item.As<int64_t>();
        if (!number) throw std::invalid_argument(fmt::format("{} lists {}", tag, item.KindName()));
        numbers.push_back(static_cast<int>(*number));
    }
    return numbers;
}

ValueMap FirestoreUtils::ToDictionary(const ValueMap& data, std::string_view tag) {
    return CopyOrEmpty<ValueMap>(data, tag);
}
