#include "platform/remote_switches.h"

#include "engine/folders.h"
#include "platform/cloud_folder.h"
#include "platform/within.h"

namespace {

std::string ActiveFile() { return Single<Folders>().data + "/switches.json"; }

ValueMap ReadSwitches(const std::string& file) {
    std::optional<std::string> text = ReadFileIfThere(file);
    if (!text) return {};
    Value content = ParseJson(*text);
    if (ValueMap* values = content.As<ValueMap>()) return std::move(*values);
    throw std::runtime_error(file + " holds no switches");
}

Task<ValueMap> Ask() {
    co_await Single<CloudFolder>().Answer({"switches"});
    co_return ReadSwitches(Single<CloudFolder>().FileOf("switches", "game"));
}

}

Task<RemoteSwitches::FetchStatus> RemoteSwitches::Fetch(double longestWait) {
    try {
        std::optional<ValueMap> answer = co_await Within(longestWait, Ask());
        if (!answer) co_return FetchStatus::Pending;
        _fetched = std::move(*answer);
        co_return FetchStatus::Success;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        co_return FetchStatus::Failure;
    }
}

void RemoteSwitches::Activate() {
    _active = _fetched;
    Guarded([&] { WriteFileSafely(ActiveFile(), WriteJson(*_active, true)); });
}

Value RemoteSwitches::Get(std::string_view key) {
    if (!_active) {
        _active.emplace();
        Guarded([&] { _active = ReadSwitches(ActiveFile()); });
    }
    if (const Value* value = _active->Find(key)) return *value;
    const Value* value = _defaults.Find(key);
    return value ? *value : Value();
}
