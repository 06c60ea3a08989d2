#pragma once
#include "base/date_time.h"

// A value whose type is known only at run time: the content of a JSON file, a cloud document or an object
// template. Whole numbers and numbers with a fraction are different types.
class Value;
using ValueList = std::vector<Value>;

// Fields by name, in the order in which they were added.
class ValueMap {
public:
    using Entry = std::pair<std::string, Value>;

    const Value* Find(std::string_view name) const;
    Value* Find(std::string_view name);
    Value& Set(std::string_view name, Value value);  // replaces a field of the same name
    // Faster than Set(), for names that the map does not have yet.
    Value& Append(std::string name, Value value);
    bool Remove(std::string_view name);

    size_t size() const;
    bool empty() const { return size() == 0; }
    const Entry* begin() const;
    const Entry* end() const;
    Entry* begin();
    Entry* end();
    bool operator==(const ValueMap&) const;

private:
    std::vector<Entry> _entries;
};

class Value {
public:
    using Data =
        std::variant<std::monostate, bool, int64_t, double, std::string, DateTime, ValueList, ValueMap>;

    Value() = default;
    template <class T>
        requires std::same_as<T, bool>
    Value(T value) : data(value) {}
    template <std::integral T>
        requires(!std::same_as<T, bool>)
    Value(T value) : data(static_cast<int64_t>(value)) {}
    Value(double value) : data(value) {}
    Value(std::string value) : data(std::move(value)) {}
    Value(std::string_view value) : data(std::string(value)) {}
    Value(const char* value) : data(std::string(value)) {}
    Value(DateTime value) : data(value) {}
    Value(ValueList value) : data(std::move(value)) {}
    Value(ValueMap value) : data(std::move(value)) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(data); }
    template <class T>
    const T* As() const {
        return std::get_if<T>(&data);
    }
    template <class T>
    T* As() {
        return std::get_if<T>(&data);
    }
    // Reads a whole number or one with a fraction. Returns false and changes nothing for other types.
    bool ToNumber(float& number) const;
    std::string_view KindName() const;
    bool operator==(const Value&) const = default;

    Data data;
};

inline size_t ValueMap::size() const { return _entries.size(); }
inline const ValueMap::Entry* ValueMap::begin() const { return _entries.data(); }
inline const ValueMap::Entry* ValueMap::end() const { return _entries.data() + _entries.size(); }
inline ValueMap::Entry* ValueMap::begin() { return _entries.data(); }
inline ValueMap::Entry* ValueMap::end() { return _entries.data() + _entries.size(); }

// Throws std::runtime_error with line and column if the text is not valid JSON.
Value ParseJson(std::string_view text);
std::string WriteJson(const Value& value, bool readable = false);
