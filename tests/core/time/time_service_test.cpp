#include "core/time/time_service.h"

#include "base/messenger.h"
#include "core/time/time_sync_service.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

const DateTime MONDAY = DateTime::FromDate(2026, 12, 21);

// Returns the answer that the test has set, and keeps the requests.
class FakeHttpClient : public HttpClient {
public:
    Task<HttpResponse> Send(HttpRequest request) override {
        requests.push_back(request);
        co_return answer;
    }
    HttpResponse answer{.status = 200};
    std::vector<HttpRequest> requests;
};

class TimeServiceTest : public EngineTest {
protected:
    TimeServiceTest() {
        Hold(MONDAY.AddSeconds(36000));
        Single<Folders>().assets = folder.path;
        Single<Folders>().data = folder.path + "/data";
        folder.Write(
            "tables/TimeManager.ApiUtilsConfig.json",
            R"({"rows": [{"apiHost": "time.test", "apiPort": 8080, "apiVersion": 2, "apiSecretKey": "s3cret"}]})");
    }
    void Hold(DateTime now) { Single<DeviceClock>().Hold(now); }
    // Tries once with this answer. Returns whether the server's time was taken.
    bool Sync(std::string text, int status = 200) {
        http.answer = {.status = status, .text = std::move(text)};
        Single<TimeSyncService>().LastTimeUpdateTime = {};
        TimeService::LoadSyncTimeServer().Forget();
        return Single<TimeSyncService>().LastTimeUpdateTime != DateTime();
    }
    std::string ServerSays(int64_t millisecondsAhead) {
        return fmt::format(R"({{"code": 1, "3": null, "7": {}}})",
                           Single<DeviceClock>().UtcNow().UnixMilliseconds() + millisecondsAhead);
    }

    TemporaryFolder folder;
    FakeHttpClient& http =
        static_cast<FakeHttpClient&>(game.Provide<HttpClient>(std::make_unique<FakeHttpClient>()));
};

TEST_F(TimeServiceTest, WeeksBeginOnMonday) {
    Hold(MONDAY);
    EXPECT_EQ(TimeService::GetTimeEndOfWeek(), MONDAY.AddDays(7));
    EXPECT_FALSE(TimeService::IsOnNewWeek(MONDAY, true));
    EXPECT_TRUE(TimeService::IsOnNewWeek(MONDAY.AddSeconds(-60), true));
    EXPECT_FALSE(TimeService::IsOnNewWeek(MONDAY.AddDays(-6), false));
    EXPECT_TRUE(TimeService::IsOnNewWeek(MONDAY.AddDays(-7).AddSeconds(86000), false));

    Hold(MONDAY.AddSeconds(-60));
    EXPECT_EQ(TimeService::GetTimeEndOfWeek(), MONDAY);
    EXPECT_EQ(TimeService::GetTimeRemainEndOfWeek().TotalSeconds(), 60);
    EXPECT_FALSE(TimeService::IsOnNewWeek(MONDAY.AddDays(-7), true));
    EXPECT_TRUE(TimeService::IsOnNewWeek(MONDAY.AddDays(-8), true));
}

TEST_F(TimeServiceTest, DaysChangeAtMidnight) {
    EXPECT_FALSE(TimeService::IsOnNewDay(MONDAY));
    EXPECT_FALSE(TimeService::IsOnNewDay(MONDAY.AddSeconds(80000)));
    EXPECT_TRUE(TimeService::IsOnNewDay(MONDAY.AddSeconds(-1)));
    EXPECT_EQ(TimeService::GetTimeRemainEndOfDay().TotalSeconds(), 86400 - 36000);
}

TEST_F(TimeServiceTest, TheRequestIsSigned) {
    Hold(DateTime::FromDate(1970, 1, 1).AddSeconds(100.999));
    TimeService::LoadSyncTimeServer().Forget();
    const HttpRequest& request = http.requests.at(0);
    EXPECT_EQ(request.url, "http://time.test:8080/location/get");
    EXPECT_TRUE(request.isFresh);
    // sha256("102s3cret")
    EXPECT_THAT(
        request.headers,
        testing::ElementsAre(
            testing::Pair("api_version", "2"), testing::Pair("created_time", "100"),
            testing::Pair("hash", "f8b4b705b63f60bc4fa6a12d9c191c57da3adfa89cd36662eb849d28da523ce2")));
}

TEST_F(TimeServiceTest, TakesWholeSecondsFromTheServer) {
    std::vector<int64_t> gaps;
    ISubscription subscription = WorldMessenger::Sub<UpdateTimeServerMessage>(
        [&](const UpdateTimeServerMessage& message) { gaps.push_back(message.serverTimeGap); });
    for (int64_t ahead : {999, 1999, -1500}) EXPECT_TRUE(Sync(ServerSays(ahead)));
    EXPECT_THAT(gaps, testing::ElementsAre(0, 1, -2));
    EXPECT_EQ(TimeService::CurrentTime(), MONDAY.AddSeconds(35999));
    EXPECT_EQ(Single<TimeSyncService>().LastTimeUpdateTime, TimeService::CurrentTime());
}

TEST_F(TimeServiceTest, WithoutAUsableTimeTheClockStays) {
    CapturedLog log;
    Sync(ServerSays(5000));
    for (const char* text :
         {"", "null", "{}", R"({"7": 0})", R"({"7": -5})", R"({"7": 1797900000000000000})"})
        EXPECT_FALSE(Sync(text)) << text;
    EXPECT_FALSE(Sync(ServerSays(90000), 500));
    EXPECT_EQ(log.Text(), "");
    EXPECT_FALSE(Sync("<html>"));
    EXPECT_FALSE(Sync(R"({"7": "soon"})"));
    EXPECT_EQ(log.lines.size(), 2u);
    EXPECT_EQ(TimeService::CurrentTime(), MONDAY.AddSeconds(36005));
    EXPECT_TRUE(Single<TimeSyncService>().CanUpdateTime);
}

TEST_F(TimeServiceTest, AsksAgainAfterAnHourAndOnlyWithANetwork) {
    http.answer.text = ServerSays(0);
    Single<Device>().isNetworkReachable = false;
    TimeService::CheckUpdateSyncTimeServer();
    EXPECT_EQ(http.requests.size(), 0u);
    Single<Device>().isNetworkReachable = true;
    constexpr double setBack = -400 * 86400.0;
    for (double seconds : {0.0, 3599.0, 1.0, setBack, 60.0}) {
        Single<DeviceClock>().Advance(seconds);
        http.answer.text = ServerSays(0);
        TimeService::CheckUpdateSyncTimeServer();
    }
    EXPECT_EQ(http.requests.size(), 3u);
}

TEST_F(TimeServiceTest, TheDeveloperOffsetOnlyMovesForward) {
    CheatTime& cheat = Single<CheatTime>();
    cheat.Add("-3600");
    EXPECT_EQ(TimeService::CurrentTime(), MONDAY.AddSeconds(36000));
    cheat.Add("3600");
    cheat.Add("abc");
    EXPECT_EQ(TimeService::CurrentTime(), MONDAY.AddSeconds(36001));
    cheat.Add("1e300");
    EXPECT_GT(TimeService::CurrentTime(), MONDAY);
}

TEST_F(TimeServiceTest, TheInternetTestOnlyAsksAConfiguredPage) {
    EXPECT_TRUE(CheckRequestToGoogle::CheckHaveInternet().Result());
    EXPECT_TRUE(http.requests.empty());
    Game second;
    Single<Folders>().assets = folder.path;
    auto& client =
        static_cast<FakeHttpClient&>(second.Provide<HttpClient>(std::make_unique<FakeHttpClient>()));
    folder.Write("tables/TimeManager.ApiUtilsConfig.json", R"({"internetProbe": "https://probe.test"})");
    client.answer.status = 503;
    EXPECT_FALSE(CheckRequestToGoogle::CheckHaveInternet().Result());
    EXPECT_EQ(client.requests.at(0).cancelAfter, 5);
}

TEST_F(TimeServiceTest, TheOfflinePreferenceCountsFromTheStart) {
    Single<Preferences>().Set("cloud", "offline");
    EXPECT_FALSE(CheckRequestToGoogle::CheckHaveInternet().Result());
}

TEST(TimeExtensionTest, WritesCountdowns) {
    constexpr auto span = [](int days, int hours, int minutes, int seconds) {
        return TimeSpan::FromSeconds(((days * 24 + hours) * 60 + minutes) * 60 + seconds);
    };
    struct Case {
        TimeSpan span;
        bool showDays, showHours;
        const char* display;
        const char* text;
    };
    for (const Case& c : {
             Case{span(1, 2, 3, 4), false, false, "26:03:04", "26h3m"},
             Case{span(1, 2, 3, 4), true, false, "1d 02:03:04", "1d2h"},
             Case{span(0, 0, 0, 59), false, false, "00:59", "0m59s"},
             Case{span(0, 0, 0, 59), true, true, "00:00:59", "0h0m"},
             Case{span(0, 2, 5, 0), false, false, "02:05:00", "2h5m"},
         }) {
        EXPECT_EQ(TimeExtension::ToStringForDisplay(c.span, c.showDays, c.showHours), c.display);
        EXPECT_EQ(TimeExtension::ToStringForDisplayText(c.span, c.showDays, c.showHours), c.text);
    }
}

}
