#include "core/time/time_sync_service.h"

#include "base/messenger.h"
#include "base/toolkit/hash_service.h"
#include "core/text/utility_game.h"
#include "core/time/time_service.h"
#include "engine/tables.h"

namespace {
constexpr int64_t END_OF_CALENDAR = 253'402'300'800'000;  // the year 10000, in milliseconds
}

Task<bool> TimeSyncService::UpdateDeltaTimeFromServer() {
    struct Busy {
        bool& canUpdate;
        explicit Busy(bool& canUpdate) : canUpdate(canUpdate) { canUpdate = false; }
        ~Busy() { canUpdate = true; }
    } busy(CanUpdateTime);
    std::optional<LocationInbound> location = co_await GetLocation();
    if (!location) co_return false;
    UpdateDeltaTimeFromServer(location->CurrentTimeInMillisecond);
    LastTimeUpdateTime = TimeService::CurrentTime();
    co_return true;
}

void TimeSyncService::UpdateDeltaTimeFromServer(int64_t serverTimeInMilliseconds) {
    int64_t ahead = serverTimeInMilliseconds - Single<DeviceClock>().UtcNow().UnixMilliseconds();
    int64_t previous = std::exchange(ServerTimeDeltaInSeconds, ahead / 1000);
    WorldMessenger::Pub(UpdateTimeServerMessage{ServerTimeDeltaInSeconds - previous});
    LogHelper::LogFormat("[SERVER INFO SYNC] Server Time Delta = {}", ServerTimeDeltaInSeconds);
}

Task<std::optional<LocationInbound>> TimeSyncService::GetLocation() {
    try {
        const ApiUtilsConfig::Entry& entry = Single<Tables>().Load<ApiUtilsConfig>().config;
        if (entry.apiHost.empty()) co_return std::nullopt;
        HttpResponse response = co_await Single<HttpClient>().Send(CreateRequest(entry));
        std::string text = response.IsSuccess() ? response.text : std::string();
        LogHelper::LogFormat("[SERVER INFO SYNC] response={}", text);
        Value reply = text.empty() ? Value() : ParseJson(text);
        if (reply.IsNull()) co_return std::nullopt;
        auto location = ReadRecord<LocationInbound>(reply, RecordForm::Local);
        // Without a time the clock would jump to 1970. With a time in other units it would leave the
        // calendar.
        if (location.CurrentTimeInMillisecond > 0 && location.CurrentTimeInMillisecond < END_OF_CALENDAR) {
            co_return location;
        }
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
    co_return std::nullopt;
}

HttpRequest TimeSyncService::CreateRequest(const ApiUtilsConfig::Entry& entry) {
    HttpRequest request{.url = fmt::format("http://{}:{}/location/get", entry.apiHost, entry.apiPort),
                        .isFresh = true};
    PrepareHeader(request, entry);
    return request;
}

void TimeSyncService::PrepareHeader(HttpRequest& request, const ApiUtilsConfig::Entry& entry) {
    int64_t createdTime = TimeExtension::TimeInSeconds(Single<DeviceClock>().UtcNow());
    std::string signedText = std::to_string(createdTime + entry.apiVersion) + entry.apiSecretKey;
    request.headers = {{"api_version", std::to_string(entry.apiVersion)},
                       {"created_time", std::to_string(createdTime)},
                       {"hash", Single<Varlo::Core::Toolkit::Hash::HashService>().Hash(signedText)}};
}

Task<bool> CheckRequestToGoogle::CheckHaveInternet() {
    const std::string& probe = Single<Tables>().Load<ApiUtilsConfig>().internetProbe;
    if (probe.empty()) co_return UtilityGame::CheckInternetConnection();
    HttpResponse response = co_await Single<HttpClient>().Send({.url = probe, .cancelAfter = LONGEST_WAIT});
    co_return response.IsSuccess();
}
