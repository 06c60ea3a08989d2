#include "core/time/past_time.h"

#include "core/time/time_sync_service.h"
#include "core/time/time_update_service.h"
#include "tests/engine/engine_fixture.h"

namespace {

constexpr double HOUR = 3600, DAY = 86400;

// A device whose clock may be wrong at the start, and the correction by the time server.
struct WrongClock {
    const char* name;
    double ahead;       // seconds from the clock to the saved time
    double correction;  // seconds that the time server adds
    double elapsed;     // seconds since the saved time, after the correction
};

class PastTimeTest : public EngineTest {
public:
    PastTimeTest() { Single<DeviceClock>().Hold(EVENING); }

    void Correct(double seconds) {
        Single<TimeSyncService>().UpdateDeltaTimeFromServer(
            Single<DeviceClock>().UtcNow().AddSeconds(seconds).UnixMilliseconds());
    }

    static inline const DateTime EVENING = DateTime::FromDate(2026, 12, 22, 20);
};

TEST_F(PastTimeTest, IsNeverInTheFutureAndPaysOnce) {
    for (const WrongClock& each : {
             WrongClock{"a right clock", -HOUR, 0, HOUR},
             {"saved by one that was 400 days fast", 400 * DAY, 0, 0},
             {"six hours slow", 5 * HOUR, 6 * HOUR, HOUR},
             {"six hours slow, but saved by a fast one", 400 * DAY, 6 * HOUR, 0},
             {"400 days fast", -400 * DAY, -400 * DAY, 0},
         }) {
        SCOPED_TRACE(each.name);
        Single<DeviceClock>().Hold(EVENING);
        Correct(0);
        PastTime time = EVENING.AddSeconds(each.ahead);
        EXPECT_GE(time.Elapsed(), TimeSpan());
        Correct(each.correction);
        EXPECT_EQ(time.Elapsed().TotalSeconds(), each.elapsed);
        Single<DeviceClock>().Advance(DAY);
        EXPECT_EQ(time.Elapsed().TotalSeconds(), each.elapsed + DAY);
        Correct(each.correction + HOUR);
        EXPECT_EQ(time.Elapsed().TotalSeconds(), each.elapsed + DAY + HOUR)
            << "only what was taken back returns";
    }
}

// By the time server or by hand.
TEST_F(PastTimeTest, TheNextDayIsAnnouncedAfterAFastClockWasCorrected) {
    for (bool isByHand : {false, true}) {
        SCOPED_TRACE(isByHand);
        Single<DeviceClock>().Hold(isByHand ? EVENING.AddDays(400) : EVENING);
        Correct(isByHand ? 0 : 400 * DAY);
        Single<TimeUpdateService>();
        Single<FrameLoop>().Run(1);
        int days = 0;
        ISubscription subscription = WorldMessenger::Sub<NewDayMessage>([&] { ++days; });
        Single<DeviceClock>().Hold(EVENING);
        if (!isByHand) Correct(0);
        for (int hour = 0; hour < 5; ++hour) {
            Single<DeviceClock>().Advance(HOUR);
            Single<FrameLoop>().Run(1);
        }
        EXPECT_EQ(days, 1);
    }
}

}
