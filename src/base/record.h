#pragma once
#include "base/enum_text.h"
#include "base/fields.h"
#include "base/ordered_map.h"
#include "base/value.h"

// A record is a plain struct with one list of its fields. This list serves for reading and writing all forms:
//
//   struct PlayerMoney {
//       int Value = 0;
//       template <class F>
//       void Fields(F& f) {
//           f(Value, "Value", "money_value");  // name, name in the cloud
//           f(IsShown, "IsShown");             // without a cloud name: stays on the device
//       }
//   };
//
// A fourth argument is the value for a missing key, if it is not the one that the constructor gives. A record
// with a Key() is stored under this key in maps, whatever key the file gives it.
enum class RecordForm {
    Local,  // save files: unknown fields are skipped and noted in `unknown`
    Cloud,  // cloud documents: types are strict, 7 is not read as 7.0
    Table,  // shipped data: enums by name, unknown fields are errors
};

// Says where in a file the mistake is: "rows, 3, gemValue: expected a whole number, found a text".
struct RecordError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct FieldProbe {
    template <class... Args>
    void operator()(Args&&...) {}
    void Id(int) {}
    void Refers(std::string_view, std::string_view, int) {}
};
template <class T>
concept Record = requires(T& record, FieldProbe& probe) { record.Fields(probe); };

// Small types with a text form of their own, like a colour written as "#FF9A2E". FromValue returns false for
// a value of the wrong type, or throws a RecordError that says more.
template <class T>
concept SelfWritten = requires(const Value& value, T& result) {
    { FromValue(value, result) } -> std::same_as<bool>;
};

// An empty optional is written as null.
template <class T>
concept Optional = std::same_as<T, std::optional<typename T::value_type>>;

template <class T>
concept TextKeyed = requires {
    typename T::key_type;
    typename T::mapped_type;
};

// Convert the key of a map to text and back. A new key type needs overloads of its own.
inline std::string KeyToText(const std::string& key) { return key; }
inline std::string KeyToText(int key) { return std::to_string(key); }
template <ListedEnum E>
std::string KeyToText(E key) {
    return ToText(key);
}
bool KeyFromText(std::string_view text, std::string& key);
bool KeyFromText(std::string_view text, int& key);
template <ListedEnum E>
bool KeyFromText(std::string_view text, E& key) {
    int number = 0;
    if (auto named = ParseEnum<E>(text)) {
        key = *named;
    } else if (KeyFromText(text, number)) {
        key = static_cast<E>(number);
        return IsDeclared(key);
    } else {
        return false;
    }
    return true;
}

template <class T>
Value WriteRecord(const T& record, RecordForm form);

class RecordWriter {
public:
    explicit RecordWriter(RecordForm form) : _form(form) {}
    ValueMap fields;

    template <class T, class Missing = int>
    void operator()(const T& member, std::string_view name, std::string_view cloudName = {}, Missing = {}) {
        if (_form != RecordForm::Cloud) {
            fields.Append(std::string(name), WriteRecord(member, _form));
        } else if (!cloudName.empty()) {
            fields.Append(std::string(cloudName), WriteRecord(member, _form));
        }
    }
    void Id(int) {}
    void Refers(std::string_view, std::string_view, int) {}

private:
    RecordForm _form;
};

template <class T>
Value WriteRecord(const T& value, RecordForm form) {
    if constexpr (std::same_as<T, Value>) {
        return value;
    } else if constexpr (std::same_as<T, ValueMap>) {
        return value;
    } else if constexpr (Optional<T>) {
        return value ? WriteRecord(*value, form) : Value();
    } else if constexpr (SelfWritten<T>) {
        return ToValue(value);
    } else if constexpr (ListedEnum<T>) {
        if (form == RecordForm::Table) return ToText(value);
        return ToNumber(value);
    } else if constexpr (std::same_as<T, float>) {
        // The shortest decimal for this float, so that files say 0.1 and not 0.10000000149.
        return std::strtod(fmt::format("{}", value).c_str(), nullptr);
    } else if constexpr (Record<T>) {
        RecordWriter writer(form);
        const_cast<T&>(value).Fields(writer);
        return std::move(writer.fields);
    } else if constexpr (TextKeyed<T>) {
        ValueMap map;
        for (const auto& [key, item] : value) map.Append(KeyToText(key), WriteRecord(item, form));
        return map;
    } else if constexpr (requires { typename T::value_type; } && !std::convertible_to<T, std::string_view>) {
        ValueList list;
        for (const auto& item : value) list.push_back(WriteRecord(item, form));
        return list;
    } else {
        return Value(value);
    }
}

class RecordReader {
public:
    explicit RecordReader(RecordForm form) : _form(form) {}

    // Reads a value of any known type; throws RecordError.
    template <class T>
    void Read(const Value& value, T& result);

    template <class T>
    void operator()(T& member, std::string_view name, std::string_view cloudName = {}) {
        if (const Value* value = Take(name, cloudName)) ReadAt(name, *value, member);
    }
    template <class T, class Missing>
    void operator()(T& member, std::string_view name, std::string_view cloudName, Missing missing) {
        if (const Value* value = Take(name, cloudName)) {
            ReadAt(name, *value, member);
        } else {
            member = missing;
        }
    }

    // Id() notes the id of a table's row. Refers() notes a field that holds the id of a row in another table;
    // an id below 0 means "none". The table loader checks that these rows exist.
    void Id(int id) { ids.insert(id); }
    void Refers(std::string_view table, std::string_view field, int id) {
        if (id >= 0) references.push_back({std::string(table), id, Where(field)});
    }

    struct Reference {
        std::string table;
        int id;
        std::string where;
    };
    std::set<int> ids;
    std::vector<Reference> references;
    // Fields, map keys and enum values that this version does not know, because a newer one has written them.
    // Unknown fields and keys are lost when the record is written back.
    std::vector<std::string> unknown;

private:
    struct Level {
        const ValueMap* fields;
        std::vector<std::string_view> known;
    };

    template <class T>
    void ReadAt(std::string_view place, const Value& value, T& result) {
        size_t length = _path.size();
        if (!_path.empty()) _path += ", ";
        _path += place;
        Read(value, result);
        _path.resize(length);
    }
    template <class T>
    void ReadRecord(const Value& value, T& record) {
        Enter(Expect<ValueMap>(value, "a map"));
        record.Fields(*this);
        Leave();
    }
    template <class T>
    void ReadMap(const Value& value, T& map);
    template <class T>
    void ReadList(const Value& value, T& list);
    template <class T>
    void ReadNumber(const Value& value, T& number);
    template <class T>
    void ReadEnum(const Value& value, T& result);

    template <class T>
    const T& Expect(const Value& value, std::string_view wanted) {
        if (const T* found = value.As<T>()) return *found;
        Fail(fmt::format("expected {}, found {}", wanted, value.KindName()));
    }
    [[noreturn]] void Fail(std::string_view problem) const;
    const Value* Take(std::string_view name, std::string_view cloudName);
    void Enter(const ValueMap& fields);
    void Leave();  // notes fields that Fields() did not name; in a table they are errors
    void NoteUnknown(std::string_view field, const Value& value);
    std::string Where(std::string_view field) const;

    RecordForm _form;
    std::vector<Level> _levels;
    std::string _path;
};

template <class T>
void RecordReader::Read(const Value& value, T& result) {
    if constexpr (std::same_as<T, Value>) {
        result = value;
    } else if constexpr (std::same_as<T, ValueMap>) {
        result = Expect<ValueMap>(value, "a map");
    } else if constexpr (Optional<T>) {
        result.reset();
        if (!value.IsNull()) Read(value, result.emplace());
    } else if constexpr (SelfWritten<T>) {
        bool isRead = false;
        try {
            isRead = FromValue(value, result);
        } catch (const RecordError& error) {
            Fail(error.what());
        }
        if (!isRead) Fail(fmt::format("{} cannot be read here", value.KindName()));
    } else if constexpr (std::same_as<T, bool>) {
        result = Expect<bool>(value, "a flag");
    } else if constexpr (std::same_as<T, std::string>) {
        result = Expect<std::string>(value, "a text");
    } else if constexpr (std::same_as<T, DateTime>) {
        result = Expect<DateTime>(value, "a time");
    } else if constexpr (ListedEnum<T>) {
        ReadEnum(value, result);
    } else if constexpr (std::is_arithmetic_v<T>) {
        ReadNumber(value, result);
    } else if constexpr (Record<T>) {
        ReadRecord(value, result);
    } else if constexpr (TextKeyed<T>) {
        ReadMap(value, result);
    } else {
        ReadList(value, result);
    }
}

template <class T>
void RecordReader::ReadNumber(const Value& value, T& number) {
    if constexpr (std::is_floating_point_v<T>) {
        const int64_t* whole = value.As<int64_t>();
        number = static_cast<T>(whole && _form != RecordForm::Cloud ? static_cast<double>(*whole)
                                                                    : Expect<double>(value, "a number"));
    } else {
        int64_t whole = Expect<int64_t>(value, "a whole number");
        // A number from the cloud that does not fit loses its high bits. In a file it is an error.
        if (_form != RecordForm::Cloud && !std::in_range<T>(whole))
            Fail(fmt::format("{} is out of range", whole));
        number = static_cast<T>(whole);
    }
}

template <class T>
void RecordReader::ReadEnum(const Value& value, T& result) {
    if (const std::string* name = value.As<std::string>(); name && _form == RecordForm::Table) {
        std::optional<T> parsed = ParseEnum<T>(*name);
        if (!parsed) Fail(fmt::format("\"{}\" is no {}", *name, EnumList<T>::typeName));
        result = *parsed;
        return;
    }
    int32_t number = 0;
    ReadNumber(value, number);
    result = static_cast<T>(number);
    if (IsDeclared(result)) return;
    if (_form == RecordForm::Table) Fail(fmt::format("{} is no {}", number, EnumList<T>::typeName));
    NoteUnknown(EnumList<T>::typeName, value);
}

template <class T>
void RecordReader::ReadMap(const Value& value, T& map) {
    map.clear();
    for (const auto& [text, item] : Expect<ValueMap>(value, "a map")) {
        typename T::mapped_type read{};
        typename T::key_type key;
        if constexpr (requires { read.Key(); }) {
            ReadAt(text, item, read);
            key = read.Key();
        } else if (KeyFromText(text, key)) {
            ReadAt(text, item, read);
        } else if (_form == RecordForm::Table) {
            Fail(fmt::format("\"{}\" is no key of this map", text));
        } else {
            NoteUnknown(text, item);
            continue;
        }
        map[key] = std::move(read);
    }
}

template <class T>
void RecordReader::ReadList(const Value& value, T& list) {
    const ValueList& items = Expect<ValueList>(value, "a list");
    if constexpr (requires { list.clear(); }) {
        list.clear();
    } else if (items.size() != list.size()) {
        Fail(fmt::format("expected {} entries, found {}", list.size(), items.size()));
    }
    size_t index = 0;
    for (const Value& item : items) {
        typename T::value_type read{};
        ReadAt(fmt::format("{}", index), item, read);
        if constexpr (requires { list.push_back(read); }) {
            list.push_back(std::move(read));
        } else {
            list[index] = std::move(read);
        }
        ++index;
    }
}

template <class T>
T ReadRecord(const Value& value, RecordForm form) {
    T record;
    RecordReader(form).Read(value, record);
    return record;
}
