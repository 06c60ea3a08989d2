#include "core/time/time_update_service.h"

#include "base/messenger.h"
#include "platform/http_client.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

class TimeUpdateServiceTest : public EngineTest {
protected:
    struct Clock final : IUpdateRealTime, IUpdateInGameTime {
        std::string name;
        std::string& log;
        std::function<void()> during;
        Clock(std::string name, std::string& log) : name(std::move(name)), log(log) {}
        void UpdateRealTime(float) override {
            log += name;
            if (during) during();
        }
        void UpdateInGameTime(float dt) override { log += fmt::format("{}{:.2f} ", name, dt); }
    };

    TimeUpdateServiceTest() {
        Single<DeviceClock>().Hold(DateTime::FromDate(2026, 12, 22, 10));
        game.Provide<HttpClient>(std::make_unique<NoNetwork>());
    }
    // Passes a second in one frame, which is enough without objects that wait for frames.
    void PassSecond() {
        Single<DeviceClock>().Advance(1);
        Single<FrameLoop>().Run(1);
    }
    TimeUpdateService& Service() { return Single<TimeUpdateService>(); }

    struct NoNetwork : HttpClient {
        Task<HttpResponse> Send(HttpRequest) override { co_return HttpResponse{}; }
    };
};

TEST_F(TimeUpdateServiceTest, TicksOnceASecondEvenWhileTheGameIsPaused) {
    Clock a("a", log), b("b", log);
    Single<FrameLoop>().SetTimeScale(0);
    Service().RegisterUpdateRealTime(a);
    Service().RegisterUpdateRealTime(a);
    Service().RegisterUpdateRealTime(b);
    Service().RemoveUpdateRealTime(b);
    PassSecond();
    PassSecond();
    EXPECT_EQ(log, "aa");
    Service().RemoveUpdateRealTime(a);
    PassSecond();
    EXPECT_EQ(log, "aa");
}

TEST_F(TimeUpdateServiceTest, ATickMayThrowOrRemoveOtherObjects) {
    CapturedLog captured;
    Clock a("a", log), b("b", log);
    auto c = std::make_unique<Clock>("c", log);
    a.during = [&] {
        Service().RemoveUpdateRealTime(b);
        c.reset();
        throw std::runtime_error("broken");
    };
    for (Clock* clock : {&a, &b, c.get()}) Service().RegisterUpdateRealTime(*clock);
    PassSecond();
    EXPECT_EQ(log, "ab");  // b is still called
    PassSecond();
    EXPECT_EQ(log, "aba");
    EXPECT_EQ(captured.Text(), "broken\nbroken");
}

TEST_F(TimeUpdateServiceTest, ANewDayIsAnnouncedOnceBeforeTheTicks) {
    Clock tick("t", log);
    Service().RegisterUpdateRealTime(tick);
    ISubscription subscription = WorldMessenger::Sub<NewDayMessage>([&] { log += "N"; });
    PassSecond();
    Single<DeviceClock>().Hold(DateTime::FromDate(2026, 12, 22, 23, 59, 58));
    for (int second = 0; second < 4; ++second) PassSecond();
    EXPECT_EQ(log, "ttNttt");
    log.clear();
    Single<CheatTime>().Add("172800");
    PassSecond();
    PassSecond();
    EXPECT_EQ(log, "Ntt");
}

TEST_F(TimeUpdateServiceTest, GameTimeTicksEachQuarterSecondUnlessPaused) {
    Clock a("a", log);
    Service().RegisterUpdateInGameTime(a);
    for (int frame = 0; frame < 4; ++frame) Single<FrameLoop>().Run(0.1);
    EXPECT_EQ(log, "a0.25 ");
    Single<FrameLoop>().SetTimeScale(0);
    for (int frame = 0; frame < 9; ++frame) Single<FrameLoop>().Run(0.1);
    EXPECT_EQ(log, "a0.25 ");
}

}
