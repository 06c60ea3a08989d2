#pragma once
#include "platform/remote_switches.h"

struct RemoteConfigParam {
    static constexpr std::string_view GAME_VERSION = "game_version";  // older versions must update
    static constexpr std::string_view VERSION_DISABLE_COUPON = "version_disable_coupon";
    static constexpr std::string_view ENABLE_REMOVE_AD = "enable_remove_ad";
    static constexpr std::string_view GAME_PLAY_CONFIG =
        "game_play_config";  // variant of the campaign for players in the test
    static constexpr std::string_view VERSION_USER_AB_TEST =
        "version_user_ab_test";  // players who began with this version or a later one take part
};

// The remote switches of this game.
class VlFirebaseRemoteConfig {
public:
    static constexpr double LONGEST_FETCH = 2;  // seconds

    // Returns when the values from the server are active, or when the time for fetching them is over.
    Task<> Initialize();

    // True if the values were fetched in this run; false if they come from an earlier one.
    bool FetchCompleted = false;

    // An unset key returns an empty text or 0. GetLongValue() throws std::invalid_argument if the value is
    // not a whole number.
    static std::string GetStringValue(std::string_view key);
    static int64_t GetLongValue(std::string_view key);

private:
    void InitializeDefaultData();
    Task<> FetchDataAsync();
};
