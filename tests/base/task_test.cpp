#include "base/task.h"

#include "base/game.h"
#include "tests/captured_log.h"

namespace {

class TaskTest : public testing::Test {
protected:
    void Pass(int frames, double seconds = 0.1) {
        for (int frame = 0; frame < frames; ++frame) Single<TaskLoop>().Step(seconds, seconds);
    }

    Game game;
    std::string log;
};

TEST_F(TaskTest, RunsAtOnceUpToItsFirstWait) {
    auto walk = [&]() -> Task<int> {
        log += "a";
        co_await Seconds(0.25);
        log += "b";
        co_return 7;
    };
    Task<int> task = walk();
    EXPECT_EQ(log, "a");
    Pass(2);
    EXPECT_FALSE(task.IsDone());
    Pass(1);
    EXPECT_EQ(log, "ab");
    EXPECT_EQ(task.Result(), 7);
}

TEST_F(TaskTest, AnErrorReachesTheAwaitingTaskOrElseTheLog) {
    auto fail = []() -> Task<> {
        co_await NextFrame();
        throw std::runtime_error("broken");
    };
    auto caller = [&]() -> Task<> {
        try {
            co_await fail();
        } catch (const std::runtime_error& error) {
            log += error.what();
        }
    };
    caller().Forget();
    Pass(1);
    EXPECT_EQ(log, "broken");

    CapturedLog captured;
    fail().Forget();
    Pass(1);
    EXPECT_EQ(captured.Text(), "broken");
}

TEST_F(TaskTest, AWaitEndsSilentlyWithItsOwner) {
    struct Owner : Mortal {};
    auto owner = std::make_unique<Owner>();
    auto inner = [&](LifeHandle life) -> Task<> {
        co_await Seconds(5, life);
        log += "never";
    };
    auto outer = [&](LifeHandle life) -> Task<> {
        co_await inner(life);
        log += "never";
    };
    outer(LifeHandle(owner.get())).Forget();
    owner.reset();
    Pass(1);
    EXPECT_EQ(log, "");
    EXPECT_EQ(Single<TaskLoop>().WaitingCount(), 0u);
}

TEST_F(TaskTest, HeldGameTimeStopsOnlyGameWaits) {
    auto game = [&]() -> Task<> {
        co_await Seconds(1);
        log += "game";
    };
    auto real = [&]() -> Task<> {
        co_await RealSeconds(1);
        log += "real";
    };
    game().Forget();
    real().Forget();
    for (int frame = 0; frame < 20; ++frame) Single<TaskLoop>().Step(0, 0.1);
    EXPECT_EQ(log, "real");
}

TEST_F(TaskTest, ACompletionWakesAllWaitingTasksAndAnswersLaterOnesAtOnce) {
    Completion<int> answer;
    auto ask = [&]() -> Task<> {
        int value = co_await answer.Result();
        log += std::to_string(value);
    };
    ask().Forget();
    ask().Forget();
    answer.Set(4);
    answer.Set(5);
    ask().Forget();
    EXPECT_EQ(log, "444");
}

TEST_F(TaskTest, WaitingTasksUnwindWhenTheGameEnds) {
    {
        Game inner;
        auto endless = [&]() -> Task<> {
            struct Note {
                std::string& log;
                ~Note() { log += "undone"; }
            } note{log};
            for (;;) co_await NextFrame();
        };
        endless().Forget();
    }
    EXPECT_EQ(log, "undone");
}

TEST_F(TaskTest, AConditionThatFailsEndsOnlyItsTask) {
    CapturedLog captured;
    int asked = 0;
    Until([&]() -> bool { return ++asked == 3 ? throw std::runtime_error("broken") : false; }).Forget();
    bool isReady = false;
    Until([&] { return isReady; }).Forget();
    Pass(5);
    EXPECT_EQ(captured.Text(), "broken");
    EXPECT_EQ(Single<TaskLoop>().WaitingCount(), 1u);
    isReady = true;
    Pass(1);
    EXPECT_EQ(Single<TaskLoop>().WaitingCount(), 0u);
}

TEST_F(TaskTest, OfSeveralErrorsTheFirstIsPassedOnAndTheOthersAreLogged) {
    auto fail = [](int frames) -> Task<> {
        co_await Frames(frames);
        throw std::runtime_error("error " + std::to_string(frames));
    };
    auto all = [&]() -> Task<> {
        std::vector<Task<>> tasks;
        for (int frames : {2, 1}) tasks.push_back(fail(frames));
        try {
            co_await WhenAll(std::move(tasks));
        } catch (const std::exception& error) {
            log += error.what();
        }
    };
    CapturedLog captured;
    all().Forget();
    Pass(3);
    EXPECT_EQ(log, "error 2");
    EXPECT_EQ(captured.Text(), "error 1");
}

}
