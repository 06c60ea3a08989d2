#include "base/record.h"

#include <charconv>

bool KeyFromText(std::string_view text, std::string& key) {
    key = text;
    return true;
}

bool KeyFromText(std::string_view text, int& key) {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
    return error == std::errc() && end == text.data() + text.size();
}

std::string RecordReader::Where(std::string_view field) const {
    return _path.empty() ? std::string(field) : fmt::format("{}, {}", _path, field);
}

void RecordReader::Fail(std::string_view problem) const {
    throw RecordError(_path.empty() ? std::string(problem) : fmt::format("{}: {}", _path, problem));
}

const Value* RecordReader::Take(std::string_view name, std::string_view cloudName) {
    Level& level = _levels.back();
    std::string_view key = _form == RecordForm::Cloud ? cloudName : name;
    if (key.empty()) return nullptr;
    level.known.push_back(key);
    return level.fields->Find(key);
}

void RecordReader::Enter(const ValueMap& fields) { _levels.push_back({&fields, {}}); }

void RecordReader::Leave() {
    Level level = std::move(_levels.back());
    _levels.pop_back();
    for (const auto& [name, value] : *level.fields) {
        if (std::ranges::find(level.known, name) != level.known.end()) continue;
        if (_form == RecordForm::Table) Fail(fmt::format("\"{}\" is no field here", name));
        NoteUnknown(name, value);
    }
}

void RecordReader::NoteUnknown(std::string_view field, const Value& value) {
    const ValueMap* map = value.As<ValueMap>();
    const ValueList* list = value.As<ValueList>();
    bool isEmpty = value.IsNull() || (map && map->empty()) || (list && list->empty());
    if (!isEmpty) unknown.push_back(Where(field));
}
