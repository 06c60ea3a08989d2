#include "base/value.h"

#include <nlohmann/json.hpp>

namespace {

// JSON has no type for a moment in time: it is written as a map with this one field.
constexpr std::string_view TIME_KEY = "$time";
constexpr size_t LONGEST_NESTING = 200;

// Builds a Value directly from the parser's events, in the order of the text.
class Reader : public nlohmann::json_sax<nlohmann::json> {
public:
    Value result;
    std::string error;

    bool null() override { return Take({}); }
    bool boolean(bool value) override { return Take(value); }
    bool number_integer(number_integer_t value) override { return Take(value); }
    bool number_unsigned(number_unsigned_t value) override {
        if (value > std::numeric_limits<int64_t>::max()) return Take(static_cast<double>(value));
        return Take(static_cast<int64_t>(value));
    }
    bool number_float(number_float_t value, const string_t&) override { return Take(value); }
    bool string(string_t& value) override { return Take(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool key(string_t& name) override {
        _open.back().name = std::move(name);
        return true;
    }
    bool start_object(size_t) override { return Open(ValueMap()); }
    bool start_array(size_t) override { return Open(ValueList()); }
    bool end_array() override { return Close(); }
    bool end_object() override {
        Value& done = _open.back().value;
        const ValueMap& map = *done.As<ValueMap>();
        if (map.size() == 1 && map.begin()->first == TIME_KEY) {
            if (const int64_t* ticks = map.begin()->second.As<int64_t>()) done = Value(DateTime{*ticks});
        }
        return Close();
    }
    bool parse_error(size_t, const std::string&, const nlohmann::detail::exception& problem) override {
        error = problem.what();
        return false;
    }

private:
    struct Level {
        Value value;
        std::string name;                                // of the next field
        std::unordered_map<std::string, size_t> places;  // index of each field, for large maps
    };

    bool Open(Value container) {
        // Values are written and destroyed recursively: without a limit the stack could overflow.
        if (_open.size() == LONGEST_NESTING) {
            error = fmt::format("more than {} levels of brackets", LONGEST_NESTING);
            return false;
        }
        _open.push_back({std::move(container), {}});
        return true;
    }
    bool Close() {
        Value done = std::move(_open.back().value);
        _open.pop_back();
        return Take(std::move(done));
    }
    bool Take(Value value) {
        if (_open.empty()) {
            result = std::move(value);
        } else if (ValueList* list = _open.back().value.As<ValueList>()) {
            list->push_back(std::move(value));
        } else {
            SetField(_open.back(), std::move(value));
        }
        return true;
    }
    // Large maps get an index: searching them for each of their fields would take minutes.
    static void SetField(Level& level, Value value) {
        constexpr size_t many = 100;
        ValueMap& map = *level.value.As<ValueMap>();
        if (map.size() < many) {
            map.Set(level.name, std::move(value));
            return;
        }
        if (level.places.empty()) {
            for (const auto& field : map) level.places.emplace(field.first, level.places.size());
        }
        auto [place, isNew] = level.places.emplace(level.name, map.size());
        if (isNew) {
            map.Append(level.name, std::move(value));
        } else {
            (map.begin() + place->second)->second = std::move(value);
        }
    }

    std::vector<Level> _open;
};

void WriteText(std::string& out, const std::string& text) {
    out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

class Writer {
public:
    explicit Writer(bool readable) : _readable(readable) {}
    std::string out;

    void Write(const Value& value) {
        std::visit([&](const auto& known) { WriteKnown(known); }, value.data);
    }

private:
    void WriteKnown(std::monostate) { out += "null"; }
    void WriteKnown(bool value) { out += value ? "true" : "false"; }
    void WriteKnown(int64_t value) { out += std::to_string(value); }
    void WriteKnown(double value) { out += std::isfinite(value) ? nlohmann::json(value).dump() : "null"; }
    void WriteKnown(const std::string& value) { WriteText(out, value); }
    void WriteKnown(DateTime value) { out += fmt::format("{{\"{}\":{}}}", TIME_KEY, value.ticks); }
    void WriteKnown(const ValueList& list) {
        Enclose('[', ']', list, [&](const Value& item) { Write(item); });
    }
    void WriteKnown(const ValueMap& map) {
        Enclose('{', '}', map, [&](const ValueMap::Entry& entry) {
            WriteText(out, entry.first);
            out += _readable ? ": " : ":";
            Write(entry.second);
        });
    }

    template <class Items, class WriteItem>
    void Enclose(char open, char close, const Items& items, WriteItem writeItem) {
        out += open;
        _depth += 2;
        const char* separator = "";
        for (const auto& item : items) {
            out += separator;
            separator = ",";
            NewLine();
            writeItem(item);
        }
        _depth -= 2;
        if (items.size()) NewLine();
        out += close;
    }
    void NewLine() {
        if (_readable) out += "\n" + std::string(_depth, ' ');
    }

    bool _readable;
    size_t _depth = 0;
};

}

const Value* ValueMap::Find(std::string_view name) const {
    for (const Entry& entry : _entries) {
        if (entry.first == name) return &entry.second;
    }
    return nullptr;
}

Value* ValueMap::Find(std::string_view name) { return const_cast<Value*>(std::as_const(*this).Find(name)); }

Value& ValueMap::Set(std::string_view name, Value value) {
    if (Value* known = Find(name)) return *known = std::move(value);
    return Append(std::string(name), std::move(value));
}

Value& ValueMap::Append(std::string name, Value value) {
    return _entries.emplace_back(std::move(name), std::move(value)).second;
}

bool ValueMap::Remove(std::string_view name) {
    return std::erase_if(_entries, [&](const Entry& entry) { return entry.first == name; }) > 0;
}

bool ValueMap::operator==(const ValueMap& other) const { return _entries == other._entries; }

bool Value::ToNumber(float& number) const {
    if (const double* fraction = As<double>()) {
        number = static_cast<float>(*fraction);
    } else if (const int64_t* whole = As<int64_t>()) {
        number = static_cast<float>(*whole);
    } else {
        return false;
    }
    return true;
}

std::string_view Value::KindName() const {
    static constexpr std::string_view names[] = {"nothing", "a flag", "a whole number", "a number",
                                                 "a text",  "a time", "a list",         "a map"};
    return names[data.index()];
}

Value ParseJson(std::string_view text) {
    Reader reader;
    // The last argument allows comments, for files that people write.
    if (!nlohmann::json::sax_parse(text, &reader, nlohmann::json::input_format_t::json, true, true)) {
        throw std::runtime_error(reader.error.empty() ? "not a JSON text" : reader.error);
    }
    return std::move(reader.result);
}

std::string WriteJson(const Value& value, bool readable) {
    Writer writer(readable);
    writer.Write(value);
    return std::move(writer.out);
}
