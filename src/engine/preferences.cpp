#include "engine/preferences.h"

#include "base/game.h"
#include "base/log.h"
#include "engine/folders.h"

namespace {
std::string FilePath() { return Single<Folders>().data + "/preferences.json"; }
}

void Preferences::Load() {
    if (_values) return;
    _values.emplace();
    try {
        Value content = ParseJson(ReadFile(FilePath()));
        if (ValueMap* values = content.As<ValueMap>()) _values = std::move(*values);
    } catch (const std::exception&) {
        // A first start has none, and a damaged file costs the player one choice of a language.
    }
}

std::string Preferences::Get(std::string_view key) {
    Load();
    const Value* value = _values->Find(key);
    const std::string* text = value ? value->As<std::string>() : nullptr;
    return text ? *text : std::string();
}

void Preferences::Set(std::string_view key, std::string value) {
    Load();
    _values->Set(key, std::move(value));
}

void Preferences::Flush() {
    Load();
    Guarded([&] { WriteFileSafely(FilePath(), WriteJson(*_values, true)); });
}
