#pragma once
#include "base/record.h"

// Reads single fields of cloud documents, and converts containers to their cloud form. Records with a list of
// fields do not need it. Throws std::invalid_argument if a field has another type.
class FirestoreUtils {
public:
    static int ToInt(const ValueMap& data, std::string_view tag, int defaultValue);  // the low 32 bits
    static int64_t ToLong(const ValueMap& data, std::string_view tag, int64_t defaultValue);
    static float ToFloat(const ValueMap& data, std::string_view tag, int defaultValue);
    static bool ToBool(const ValueMap& data, std::string_view tag, bool defaultValue);
    static DateTime ToDateTime(const ValueMap& data, std::string_view tag, DateTime defaultValue);
    // These return an empty value if the field is missing or null.
    static std::string ToString(const ValueMap& data, std::string_view tag);
    static ValueList ToList(const ValueMap& data, std::string_view tag);
    static std::vector<int> ToListInt(const ValueMap& data, std::string_view tag);
    static ValueMap ToDictionary(const ValueMap& data, std::string_view tag);

    // Throws std::invalid_argument if two keys have the same text.
    template <class Map>
    static ValueMap ConvertToDictionary(const Map& dictionary) {
        std::set<std::string> known;
        ValueMap result;
        for (const auto& [key, value] : dictionary) {
            std::string text = KeyToText(key);
            if (!known.insert(text).second) throw std::invalid_argument(text + " stands twice in a map");
            result.Append(std::move(text), WriteRecord(value, RecordForm::Cloud));
        }
        return result;
    }
    // Sorts by the texts of the keys: "10" comes before "2".
    template <class Map>
    static ValueMap ConvertToSortedDictionary(const Map& dictionary) {
        ValueMap result = ConvertToDictionary(dictionary);
        std::sort(result.begin(), result.end(),
                  [](const auto& a, const auto& b) { return a.first < b.first; });
        return result;
    }
    template <class List>
    static ValueList ConvertToList(const List& list) {
        ValueList result;
        for (const auto& item : list) result.push_back(WriteRecord(item, RecordForm::Cloud));
        return result;
    }
};
