#pragma once
#include "base/record.h"
#include "base/task.h"
#include "platform/http_client.h"

// Where the time server stands. Without a row or a host nobody is asked.
struct ApiUtilsConfig {
    static constexpr std::string_view Key = "TimeManager.ApiUtilsConfig";
    struct Entry {
        std::string apiHost;
        int apiPort = 0;
        int apiVersion = 0;
        std::string apiSecretKey;  // proves that a request comes from the game; never sent itself
        FIELDS(apiHost, apiPort, apiVersion, apiSecretKey)
    };
    Entry config;
    std::vector<Entry> _data;
    std::string internetProbe;  // a page that answers whenever there is an internet

    void Convert() { config = _data.empty() ? Entry() : _data.front(); }
    void Loaded() { Convert(); }
    template <class F>
    void Fields(F& f) {
        f(_data, "rows");
        f(internetProbe, "internetProbe");
    }
};

// The answer of the time server. It also tells where the player is, which is nobody's business here.
struct LocationInbound {
    int64_t CurrentTimeInMillisecond = 0;  // since 1970; 0 when the server told none
    template <class F>
    void Fields(F& f) {
        f(CurrentTimeInMillisecond, "7");
    }
};

// The clock was corrected by this many seconds.
struct UpdateTimeServerMessage {
    int64_t serverTimeGap = 0;
};

// Learns from the time server how far the device's clock is off.
class TimeSyncService {
public:
    // True when the server told its time.
    Task<bool> UpdateDeltaTimeFromServer();
    void UpdateDeltaTimeFromServer(int64_t serverTimeInMilliseconds);
    // Empty when no usable answer came.
    Task<std::optional<LocationInbound>> GetLocation();

    static HttpRequest CreateRequest(const ApiUtilsConfig::Entry& entry);
    static void PrepareHeader(HttpRequest& request, const ApiUtilsConfig::Entry& entry);

    int64_t ServerTimeDeltaInSeconds = 0;
    DateTime LastTimeUpdateTime;  // of the game clock
    bool CanUpdateTime = true;    // false while the server is being asked
};

// Tells at start-up whether the internet can be reached.
class CheckRequestToGoogle {
public:
    static constexpr double LONGEST_WAIT = 5;
    static Task<bool> CheckHaveInternet();
};
