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
    std::optional<std::string> text;
    _isOutOfReach = !Guarded([&] { text = ReadFileIfThere(FilePath()); });
    if (!text) return;
    _isDamaged = !Guarded([&] {
        Value content = ParseJson(*text);
        ValueMap* values = content.As<ValueMap>();
        if (!values) throw std::runtime_error(FilePath() + " holds no preferences");
        _values = std::move(*values);
    });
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
    if (_isOutOfReach) {
        LogHelper::LogError(FilePath() + " is not written: nobody knows what it holds");
        return;
    }
    // Keeps the damaged file, so that it can be repaired.
    if (std::exchange(_isDamaged, false)) MoveAside(FilePath());
    Guarded([&] { WriteFileSafely(FilePath(), WriteJson(*_values, true), true); });
}
