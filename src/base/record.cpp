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
    if (_form == RecordForm::Table) level.known.push_back(name);
    if (_form == RecordForm::Cloud && cloudName.empty()) return nullptr;
    return level.fields->Find(_form == RecordForm::Cloud ? cloudName : name);
}

void RecordReader::Enter(const ValueMap& fields) { _levels.push_back({&fields, {}}); }

void RecordReader::Leave() {
    Level level = std::move(_levels.back());
    _levels.pop_back();
    if (_form != RecordForm::Table) return;
    for (const auto& [name, value] : *level.fields) {
        if (std::ranges::find(level.known, name) == level.known.end()) {
            Fail(fmt::format("\"{}\" is no field here", name));
        }
    }
}
