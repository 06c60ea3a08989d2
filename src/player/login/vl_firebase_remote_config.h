#pragma once
#include "platform/remote_switches.h"

struct RemoteConfigParam {
    static constexpr std::string_view GAME_VERSION = "game_version";  // older games have to update
    static constexpr std::string_view VERSION_DISABLE_COUPON = "version_disable_coupon";
    static constexpr std::string_view ENABLE_REMOVE_AD = "enable_remove_ad";
    static constexpr std::string_view GAME_PLAY_CONFIG =
        "game_play_config";  // the campaign of who is in the test
    static constexpr std::string_view VERSION_USER_AB_TEST =
        "version_user_ab_test";  // who began with it is in
};

// The remote switches of this game.
class VlFirebaseRemoteConfig {
public:
    static constexpr double LONGEST_FETCH = 2;  // seconds

    // Ends when the values count that the makers have set, or when they did not come in time.
    Task<> Initialize();

    // Whether the values are those of today and not of an earlier start.
    bool FetchCompleted = false;

    // A key that nobody set reads as empty or 0. Throws std::invalid_argument for a value of another kind.
    static std::string GetStringValue(std::string_view key);
    static int64_t GetLongValue(std::string_view key);

private:
    void InitializeDefaultData();
    Task<> FetchDataAsync();
};
