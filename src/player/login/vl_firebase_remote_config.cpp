#include "player/login/vl_firebase_remote_config.h"

#include <charconv>

Task<> VlFirebaseRemoteConfig::Initialize() {
    InitializeDefaultData();
    co_await FetchDataAsync();
}

void VlFirebaseRemoteConfig::InitializeDefaultData() {
    ValueMap defaults;
    defaults.Append(std::string(RemoteConfigParam::GAME_VERSION), "0.0.00");
    defaults.Append(std::string(RemoteConfigParam::VERSION_DISABLE_COUPON), "0.0.00");
    defaults.Append(std::string(RemoteConfigParam::ENABLE_REMOVE_AD), true);
    defaults.Append(std::string(RemoteConfigParam::GAME_PLAY_CONFIG), 1);
    Single<RemoteSwitches>().SetDefaults(std::move(defaults));
    LogHelper::Log("RemoteConfig configured and ready!");
}

Task<> VlFirebaseRemoteConfig::FetchDataAsync() {
    LogHelper::Log("[Remote config] Fetching data...");
    RemoteSwitches& switches = Single<RemoteSwitches>();
    RemoteSwitches::FetchStatus status = co_await switches.Fetch(LONGEST_FETCH);
    FetchCompleted = status == RemoteSwitches::FetchStatus::Success;
    if (FetchCompleted) {
        switches.Activate();
        LogHelper::Log(fmt::format("Remote data loaded and ready for use. Last fetch time {}.",
                                   Single<DeviceClock>().UtcNow().ToText()));
    } else {
        bool isPending = status == RemoteSwitches::FetchStatus::Pending;
        LogHelper::LogError(fmt::format("FetchComplete was unsuccessful\nLastFetchStatus: {}",
                                        isPending ? "Pending" : "Failure"));
    }
}

std::string VlFirebaseRemoteConfig::GetStringValue(std::string_view key) {
    Value value = Single<RemoteSwitches>().Get(key);
    if (value.IsNull()) return {};
    if (const std::string* text = value.As<std::string>()) return *text;
    return WriteJson(value);
}

int64_t VlFirebaseRemoteConfig::GetLongValue(std::string_view key) {
    std::string text = GetStringValue(key);
    if (text.empty()) return 0;
    int64_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error == std::errc() && end == text.data() + text.size()) return number;
    throw std::invalid_argument(fmt::format("the switch {} is no whole number", key));
}
