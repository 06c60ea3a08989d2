#include "engine/delay.h"
#include "engine/tween.h"
#include "tests/engine/engine_fixture.h"

namespace {

class TimeTest : public EngineTest {
public:
    struct Anything : Component {};
    auto Note(const char* text) {
        return [this, text] { log += text; };
    }
    Object& object = Single<Scene>().Create("o");
    Anything& component = object.Add<Anything>();
};

TEST_F(TimeTest, ADelayedCallEndsWithTheActivation) {
    Single<Delays>().After(component, 0.5f, Note("a"));
    object.SetActive(false);
    object.SetActive(true);
    Single<Delays>().After(component, 0.5f, Note("b"));
    Single<Delays>().After(component, 0.5f, Note("c")).Stop();
    Pass(1);
    EXPECT_EQ(log, "b");
    object.SetActive(false);
    EXPECT_FALSE(Single<Delays>().After(component, 0.1f, Note("never")));
    Pass(1);
    EXPECT_EQ(log, "b");
}

TEST_F(TimeTest, APausedGameStopsOnlyGameTime) {
    Single<FrameLoop>().SetTimeScale(0);
    Single<Delays>().After(component, 0.1f, Note("game"));
    Single<Delays>().After(component, 0.1f, Note("real"), TimeKind::Real);
    TweenMove(object, {10, 0}, 0.1f).OnComplete(Note("move"));
    TweenRotate(object, 90, 0.1f).SetClock(TimeKind::Real).OnComplete(Note(" turned"));
    Pass(1);
    EXPECT_EQ(log, "real turned");
    EXPECT_EQ(object.Position().x, 0);
}

TEST_F(TimeTest, FramesAreCountedAtTheirEnd) {
    Single<Delays>().AfterFrames(component, 0, Note("now "));
    Single<Delays>().AfterFrames(component, 2, Note("later"));
    PassFrame();
    EXPECT_EQ(log, "now ");
    PassFrame();
    EXPECT_EQ(log, "now later");
}

TEST_F(TimeTest, ATweenMovesAndCompletesOnce) {
    TweenMove(object, {100, 0}, 1).SetEase(Ease::linear).OnComplete(Note("done"));
    Pass(0.5);
    EXPECT_NEAR(object.Position().x, 50, 0.1);
    Pass(1);
    EXPECT_EQ(object.Position().x, 100);
    EXPECT_EQ(log, "done");
    EXPECT_EQ(Single<Tweens>().RunningCount(), 0u);
}

TEST_F(TimeTest, ATweenOfADestroyedOrRebornObjectEndsSilently) {
    TweenMove(object, {100, 0}, 1).OnComplete(Note("never"));
    object.BeginNewLife();
    Pass(2);
    EXPECT_EQ(object.Position().x, 0);
    EXPECT_EQ(log, "");
}

TEST_F(TimeTest, KillingWithCompletionJumpsToTheEnd) {
    Tween left = TweenMove(object, {100, 0}, 1).OnComplete(Note("never"));
    Pass(0.1);
    left.Kill();
    EXPECT_LT(object.Position().x, 50);
    TweenMove(object, {100, 0}, 1).OnComplete(Note("done"));
    Single<Tweens>().KillAll(object, true);
    EXPECT_EQ(object.Position().x, 100);
    EXPECT_EQ(log, "done");
}

TEST_F(TimeTest, ATweenInheritsNothingFromTheOneBefore) {
    Tween before = TweenMove(object, {500, 0}, 9);
    before.SetDelay(1).SetLoops(-1, true).SetClock(TimeKind::Real);
    before.OnStep(Note("never")).OnComplete(Note("never"));
    before.Kill();
    PassFrame();
    Tween next = TweenMove(object, {100, 0}, 1);
    Single<FrameLoop>().SetTimeScale(0);
    Pass(1);
    EXPECT_EQ(object.Position().x, 0) << "it runs on the game's clock";
    Single<FrameLoop>().SetTimeScale(1);
    Pass(0.5);
    EXPECT_NEAR(object.Position().x, 75, 3) << "with the usual ease, at once";
    Pass(1);
    EXPECT_EQ(object.Position().x, 100);
    EXPECT_FALSE(next.IsRunning());
    EXPECT_EQ(log, "");
}

TEST_F(TimeTest, ALoopGoesBackAndForth) {
    TweenMove(object, {100, 0}, 1).SetEase(Ease::linear).SetLoops(2, true).OnComplete(Note("done"));
    Pass(1.5);
    EXPECT_NEAR(object.Position().x, 50, 0.1);
    Pass(1);
    EXPECT_NEAR(object.Position().x, 0, 0.1);
    EXPECT_EQ(log, "done");
}

TEST_F(TimeTest, ASequenceRunsItsPartsInTime) {
    Sequence sequence;
    sequence.Append(TweenMove(object, {100, 0}, 1).SetEase(Ease::linear).OnComplete(Note("a")))
        .Join(TweenRotate(object, 90, 0.5f).SetEase(Ease::linear))
        .AppendCallback(Note("b"))
        .AppendInterval(0.5f)
        .Append(TweenMove(object, {100, 50}, 1).SetEase(Ease::linear));
    sequence.Whole().OnComplete(Note("c"));
    Pass(0.25);
    EXPECT_NEAR(object.Position().x, 25, 0.5);
    EXPECT_NEAR(object.Rotation(), 45, 1);
    Pass(1);
    EXPECT_EQ(object.Position(), (Vector2{100, 0}));
    Pass(0.75);
    EXPECT_NEAR(object.Position().y, 25, 1);
    Pass(1);
    EXPECT_EQ(object.Position(), (Vector2{100, 50}));
    EXPECT_EQ(log, "abc");
}

TEST_F(TimeTest, AnEndlessSequenceStartsAnew) {
    int calls = 0;
    Sequence sequence;
    sequence.Append(TweenMove(object, {100, 0}, 0.5f)).AppendCallback([&] { ++calls; });
    sequence.Whole().SetLoops(-1);
    Pass(2.6);
    EXPECT_EQ(calls, 5);
    object.Destroy();
    Pass(1);
    EXPECT_EQ(calls, 5);
}

TEST_F(TimeTest, AWaitCountsFromTheEndOfTheFrameThatItBeganIn) {
    struct Starting : Component {
        std::string* log = nullptr;
        void Started() override {
            Wait().Forget();
            Single<Delays>().After(*this, 0.01f, [this] { *log += "delay "; });
        }
        Task<> Wait() {
            co_await NextFrame();
            *log += "task ";
        }
    };
    Single<Scene>().Create("s").Add<Starting>().log = &log;
    PassFrame();
    EXPECT_EQ(log, "");
    PassFrame();
    EXPECT_EQ(log, "delay task ");
}

TEST_F(TimeTest, ATweenMayEndItselfAndStartAnotherInItsStep) {
    Tween tween;
    std::string text = "a text that is too long for a small buffer";
    tween = TweenValue(component.Life(), 0.0f, 1.0f, 0.5f, [this, &tween](float) {
        tween.Kill();
        TweenMove(object, {5, 0}, 0.1f);
        log += "step ";
    });
    tween.OnStep(Note("never"));
    Tween other = TweenMove(object, {9, 0}, 0.5f);
    other.OnComplete(Note("done"));
    other.OnStep([this, other, text]() mutable {
        other.Kill(true);
        log += text.substr(0, 1) + " ";
    });
    Pass(1);
    EXPECT_EQ(log, "step donea a ");
    EXPECT_EQ(object.Position().x, 5);
    EXPECT_EQ(Single<Tweens>().RunningCount(), 0u);
}

// One object moves twice, and perhaps back again. Checks where it is in the second loop.
TEST_F(TimeTest, LoopsOfASequenceAreAllAlike) {
    for (bool yoyo : {false, true}) {
        object.SetPosition({});
        Sequence sequence;
        sequence.Append(TweenMove(object, {100, 0}, 1).SetEase(Ease::linear))
            .AppendCallback(Note("b"))
            .Append(TweenMove(object, {100, 50}, 1).SetEase(Ease::linear));
        sequence.Whole().SetLoops(3, yoyo);
        Pass(2.5);
        EXPECT_NEAR(object.Position().x, yoyo ? 100 : 50, 2);
        EXPECT_NEAR(object.Position().y, yoyo ? 25 : 0, 2);
        Pass(1);
        EXPECT_NEAR(object.Position().x, yoyo ? 50 : 100, 2);
        EXPECT_NEAR(object.Position().y, yoyo ? 0 : 25, 2);
        Pass(3);
        EXPECT_EQ(object.Position(), (Vector2{100, 50}));
        EXPECT_EQ(std::exchange(log, ""), yoyo ? "bb" : "bbb");
    }
}

TEST_F(TimeTest, ASequenceThatBeginsWithACallEndsWithItsObject) {
    Sequence sequence;
    sequence.AppendCallback(Note("a"))
        .Append(TweenMove(object, {100, 0}, 0.5f).OnComplete(Note("never")))
        .AppendCallback(Note("never"));
    PassFrame();
    object.Destroy();
    Pass(1);
    EXPECT_EQ(log, "a");
}

TEST_F(TimeTest, WaitingForATweenEndsWithItOrWithItsObject) {
    auto follow = [this](Tween tween) -> Task<> {
        co_await tween.Finished();
        log += "after ";
    };
    follow(TweenMove(object, {1, 0}, 0.1f)).Forget();
    Pass(0.2);
    EXPECT_EQ(log, "after ");
    follow(TweenMove(object, {2, 0}, 1)).Forget();
    object.Destroy();
    Pass(0.2);
    EXPECT_EQ(log, "after ");
    EXPECT_EQ(Single<TaskLoop>().WaitingCount(), 0u);
}

}
