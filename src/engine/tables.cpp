#include "engine/tables.h"

#include "base/game.h"
#include "engine/folders.h"

std::vector<std::string> Tables::RegisteredKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, type] : _types) keys.push_back(key);
    return keys;
}

Tables::Read Tables::ReadTable(const std::string& key) {
    auto type = _types.find(key);
    if (type == _types.end()) throw std::runtime_error(fmt::format("{}: no such table is registered", key));
    std::string text = ReadFile(fmt::format("{}/tables/{}.json", Single<Folders>().assets, key));
    Read read;
    try {
        Value content = ParseJson(text);
        if (auto* fields = content.As<ValueMap>()) fields->Remove("generatedBy");
        type->second(content, read);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}.json: {}", key, error.what()));
    }
    return read;
}

const std::set<int>& Tables::IdsOf(const std::string& key) {
    auto known = _ids.find(key);
    if (known == _ids.end()) known = _ids.emplace(key, ReadTable(key).ids).first;
    return known->second;
}

std::shared_ptr<const void> Tables::LoadChecked(const std::string& key) {
    Read read = ReadTable(key);
    _ids[key] = read.ids;
    for (const auto& reference : read.references) {
        if (IdsOf(reference.table).contains(reference.id)) continue;
        throw std::runtime_error(
            fmt::format("{}.json: {}: {} has no {}", key, reference.where, reference.table, reference.id));
    }
    return read.table;
}
