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

TEST_F(TimeTest, ADelayedCallDiesWithTheActivation) {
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

TEST_F(TimeTest, AHeldGameStopsGameTimeOnly) {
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

}
