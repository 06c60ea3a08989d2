#pragma once
#include "base/record.h"
#include "base/task.h"
#include "platform/http_client.h"

// The address of the time server. Without a row or a host there are no requests.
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
    std::string internetProbe;  // page that answers if the internet can be reached

    void Convert() { config = _data.empty() ? Entry() : _data.front(); }
    void Loaded() { Convert(); }
    template <class F>
    void Fields(F& f) {
        f(_data, "rows");
        f(internetProbe, "internetProbe");
    }
};

// The answer of the time server. It also has the player's location, which the game does not read.
struct LocationInbound {
    int64_t CurrentTimeInMillisecond = 0;  // since 1970; 0 if the answer has none
    template <class F>
    void Fields(F& f) {
        f(CurrentTimeInMillisecond, "7");
    }
};

// The clock was corrected by this many seconds.
struct UpdateTimeServerMessage {
    int64_t serverTimeGap = 0;
};

// Asks the time server by how much the device's clock is wrong.
class TimeSyncService {
public:
    // Returns true if the server sent its time.
    Task<bool> UpdateDeltaTimeFromServer();
    void UpdateDeltaTimeFromServer(int64_t serverTimeInMilliseconds);
    // Returns nothing if there was no usable answer.
    Task<std::optional<LocationInbound>> GetLocation();

    static HttpRequest CreateRequest(const ApiUtilsConfig::Entry& entry);
    static void PrepareHeader(HttpRequest& request, const ApiUtilsConfig::Entry& entry);

    int64_t ServerTimeDeltaInSeconds = 0;
    DateTime LastTimeUpdateTime;  // by the game's clock
    bool CanUpdateTime = true;    // false while the server is being asked
};

// Checks at the start of the game whether the internet can be reached.
class CheckRequestToGoogle {
public:
    static constexpr double LONGEST_WAIT = 5;
    static Task<bool> CheckHaveInternet();
};
