#include "tests/captured_log.h"
#include "tests/ui/ui_fixture.h"
#include "ui/button.h"
#include "ui/navigation/containers.h"

namespace {

std::string* notes = nullptr;
std::string failsIn;  // the hook that throws

void Note(const WindowView& view, const char* hook) {
    *notes += view.Key() + "." + hook + " ";
    if (failsIn == hook) throw std::runtime_error(std::string("broken ") + hook);
}

template <class View>
class Noting : public View {
public:
    Task<> Initialize(const Args& args) override {
        co_await NextFrame();
        Note(*this, "init");
    }
    void Cleanup() override { Note(*this, "cleanup"); }
};

class NotingScreen : public Noting<StackView> {
public:
    void WillPushEnter(const Args&) override { Note(*this, "willPushEnter"); }
    void DidPushEnter(const Args&) override { Note(*this, "didPushEnter"); }
    void WillPushExit(const Args&) override { Note(*this, "willPushExit"); }
    void DidPushExit(const Args&) override { Note(*this, "didPushExit"); }
    void WillPopEnter(const Args&) override { Note(*this, "willPopEnter"); }
    void DidPopEnter(const Args&) override { Note(*this, "didPopEnter"); }
    void WillPopExit(const Args&) override { Note(*this, "willPopExit"); }
    void DidPopExit(const Args&) override { Note(*this, "didPopExit"); }
};

template <class View>
class NotingFree : public Noting<View> {
public:
    void WillEnter(const Args&) override { Note(*this, "willEnter"); }
    void DidEnter(const Args&) override { Note(*this, "didEnter"); }
    void WillExit(const Args&) override { Note(*this, "willExit"); }
    void DidExit(const Args&) override { Note(*this, "didExit"); }
};

class Layers : public UiTest {
public:
    Layers() {
        notes = &log;
        failsIn.clear();
        ComponentTypes& types = Single<ComponentTypes>();
        types.Register<NotingScreen>();
        types.Register<NotingFree<ActivityView>>("NotingActivity");
        types.Register<NotingFree<SheetView>>("NotingSheet");
        for (auto [key, kind] : {std::pair{"a", "Screen"},
                                 {"b", "Screen"},
                                 {"toast", "Activity"},
                                 {"left", "Sheet"},
                                 {"right", "Sheet"}}) {
            Single<Templates>().Load(
                fmt::format(R"({{"{}": {{"Rect": {{"anchor": "StretchAll"}}, "Noting{}": {{}}, "children": [
                {{"id": "enter", "FadeTransition": {{"duration": 0.2}}}},
                {{"id": "exit", "FadeTransition": {{"isEnterAnimation": false, "duration": 0.2}}}}]}}}})",
                            key, kind),
                key);
        }
        Show(R"({"id": "screens", "Rect": {"anchor": "StretchAll"}, "StackContainer": {}},
                {"id": "modals", "Rect": {"anchor": "StretchAll"}, "StackContainer": {"hasBackdrops": true}},
                {"id": "activities", "Rect": {"anchor": "StretchAll"}, "ActivityContainer": {}},
                {"id": "sheets", "Rect": {"anchor": "StretchAll"}, "SheetContainer": {}})");
    }
};

class NavigationTest : public Layers {
public:
    std::string Taken() { return std::exchange(log, ""); }
    static std::string Keys(const WindowContainer& container) {
        std::string keys;
        for (const auto& entry : container.Entries()) keys += entry.key + " ";
        return keys;
    }
    // Waits until the task has ended, and notes its error.
    void Finish(Task<> task) {
        for (int frame = 0; frame < 100 && !task.IsDone(); ++frame) PassFrame();
        ASSERT_TRUE(task.IsDone());
        try {
            task.Result();
        } catch (const std::exception& error) {
            log += error.what();
        }
    }
    StackContainer& screens = Find<StackContainer>("screens");
    StackContainer& modals = Find<StackContainer>("modals");
    ActivityContainer& activities = Find<ActivityContainer>("activities");
    SheetContainer& sheets = Find<SheetContainer>("sheets");
};

TEST_F(NavigationTest, AStackCallsItsHooksInOrder) {
    Finish(screens.Push("a", {}, {}));
    EXPECT_EQ(Taken(), "a.init a.willPushEnter a.didPushEnter ");
    Finish(screens.Push("b", {}, {}));
    EXPECT_EQ(Taken(), "b.init b.willPushEnter a.willPushExit b.didPushEnter a.didPushExit ");
    EXPECT_FALSE(Find("a").IsActive()) << "the screen above covers it";
    Finish(screens.Pop(true));
    EXPECT_EQ(Taken(), "b.willPopExit a.willPopEnter b.didPopExit a.didPopEnter b.cleanup ");
    EXPECT_TRUE(Find("a").IsActive());
    EXPECT_EQ(Keys(screens), "a ");
}

TEST_F(NavigationTest, AClosingModalCountsUntilItHasClosed) {
    Task<> push = modals.Push("a", {}, {});
    EXPECT_TRUE(modals.IsInTransition());
    Finish(std::move(push));
    EXPECT_FALSE(modals.IsInTransition());
    Task<> pop = modals.Pop(true);
    PassFrame();
    EXPECT_TRUE(modals.IsInTransition());
    EXPECT_EQ(Keys(modals), "a ");
    Finish(std::move(pop));
    EXPECT_FALSE(modals.IsInTransition());
    EXPECT_EQ(Keys(modals), "");
    EXPECT_EQ(modals.GetObject().Children().size(), 0) << "its backdrop has gone, too";
    Finish(modals.Pop(true));
}

TEST_F(NavigationTest, ChangesOfAStackWaitForEachOther) {
    modals.Push("a", {}, {}).Forget();
    modals.Push("b", {}, {}).Forget();
    modals.Pop(false).Forget();
    Pass(1);
    EXPECT_EQ(Keys(modals), "a ");
    EXPECT_EQ(Taken(),
              "a.init a.willPushEnter a.didPushEnter b.init b.willPushEnter a.willPushExit b.didPushEnter "
              "a.didPushExit b.willPopExit a.willPopEnter b.didPopExit a.didPopEnter b.cleanup ");
}

TEST_F(NavigationTest, ATapBesideAModalClosesItIfItMay) {
    Finish(modals.Push("a", {}, {.closeOnBackdrop = false}));
    Object& panel = Find("a");
    panel.Find<UiRect>()->SetAnchor(AnchorPreset::MiddleCenter);
    panel.Find<UiRect>()->size = {100, 100};
    panel.Add<TouchBlocker>();
    Tap({10, 10});
    Pass(0.5);
    EXPECT_EQ(Keys(modals), "a ");
    Finish(modals.Push("b", {}, {}));
    Find("b").Find<UiRect>()->position = {0, 3000};
    PassFrame();
    Tap({540, 960});
    Pass(0.5);
    EXPECT_EQ(Keys(modals), "a ");
}

TEST_F(NavigationTest, AnErrorWhileOpeningLeavesNothingBehind) {
    for (const char* hook : {"init", "willPushEnter"}) {
        failsIn = hook;
        Finish(modals.Push("a", {}, {}));
        EXPECT_TRUE(Taken().ends_with(std::string("broken ") + hook));
        PassFrame();
        EXPECT_EQ(modals.GetObject().Children().size(), 0);
    }
    for (const char* hook : {"init", "willEnter"}) {
        failsIn = hook;
        Finish(activities.Show("toast", {}, true));
        PassFrame();
        EXPECT_EQ(activities.GetObject().Children().size(), 0);
    }
    Taken();
    Finish(modals.Push("toast", {}, {}));
    EXPECT_EQ(Taken(), "toast is no window for modals");
    Finish(modals.Push("unknown", {}, {}));
    EXPECT_EQ(Taken(), "There is no window unknown");
    EXPECT_EQ(Keys(modals) + Keys(activities), "");
    EXPECT_FALSE(modals.IsInTransition());
}

TEST_F(NavigationTest, AnErrorWhileClosingClosesAllTheSame) {
    CapturedLog captured;
    Finish(modals.Push("a", {}, {}));
    failsIn = "willPopExit";
    Finish(modals.Pop(true));
    EXPECT_EQ(Keys(modals), "");
    EXPECT_EQ(captured.Text(), "broken willPopExit");
}

TEST_F(NavigationTest, AnActivityIsThereOnlyOnce) {
    Finish(activities.Show("toast", {}, true));
    Handle<Object> first = Find("toast");
    Taken();
    Finish(activities.Show("toast", {}, true));
    EXPECT_EQ(Taken(),
              "toast.willExit toast.didExit toast.cleanup toast.init toast.willEnter toast.didEnter ");
    EXPECT_FALSE(first);
    EXPECT_EQ(Keys(activities), "toast ");

    // Two quick calls: one of them closes the window, and both end when it has closed.
    Task<> hide = activities.Hide("toast", true);
    Finish(activities.Hide("toast", true));
    Finish(std::move(hide));
    EXPECT_EQ(Taken(), "toast.willExit toast.didExit toast.cleanup ");
}

TEST_F(NavigationTest, ADoubleTapDoesNotReachWhatLiesBehindAClosingActivity) {
    Single<Templates>().Load(
        R"({"offer": {"Rect": {"anchor": "StretchAll"}, "NotingActivity": {}, "children": [
        {"id": "exit", "FadeTransition": {"isEnterAnimation": false, "duration": 0.2}},
        {"id": "close", "Rect": {"fillsScreen": true}, "Backdrop": {}, "Button": {}}]}})",
        "offer");
    auto touched = [] { return Single<Touches>().FindTarget({540, 960}); };
    for (bool isAnimated : {true, false}) {
        Finish(activities.Show("offer", {}, true));
        Pass(0.3);  // the cover of the last one has gone
        const TouchTarget* close = touched();
        EXPECT_EQ(close, Find("close").Find<Button>());
        Task<> hide = activities.Hide("offer", isAnimated);
        for (double seconds : {0.0, 0.1}) {
            Pass(seconds);
            EXPECT_TRUE(touched()) << "the tap reaches what lies behind";
            EXPECT_NE(touched(), close) << "the window is closing already";
        }
        Finish(std::move(hide));
        Pass(0.2);
        EXPECT_FALSE(touched());
    }
}

TEST_F(NavigationTest, AnActivityMayLeaveBeforeItHasEntered) {
    Task<> show = activities.Show("toast", {}, true);
    Pass(0.1);
    Task<> hide = activities.Hide("toast", true);
    Pass(0.05);
    Finish(activities.Hide("toast", false));
    Finish(std::move(hide));
    Finish(std::move(show));
    EXPECT_EQ(Taken(), "toast.init toast.willEnter toast.willExit toast.didExit toast.cleanup ");
}

TEST_F(NavigationTest, AnActivityThatIsHiddenWhileItIsBuiltIsNeverSeen) {
    // Initialize() of the first call waits, and continues in a window that must still exist.
    Task<> first = activities.Show("toast", {}, true);
    Task<> second = activities.Show("toast", {}, true);
    EXPECT_EQ(Keys(activities), "toast ");
    Finish(activities.Hide("toast", true));
    EXPECT_EQ(Keys(activities), "");
    Finish(std::move(first));
    Finish(std::move(second));
    PassFrame();
    EXPECT_EQ(Taken(), "toast.init toast.init toast.cleanup toast.cleanup ");
    EXPECT_EQ(activities.GetObject().Children().size(), 0);
}

TEST_F(NavigationTest, AnActivityCanHideItselfBeforeItAppears) {
    struct Refusing : ActivityView {
        void WillEnter(const Args&) override {
            GetObject().Parent()->Find<ActivityContainer>()->Hide(Key(), false).Forget();
        }
    };
    Single<ComponentTypes>().Register<Refusing>();
    Single<Templates>().Load(R"({"refusing": {"Refusing": {}}})", "test");
    Finish(activities.Show("refusing", {}, true));
    PassFrame();
    EXPECT_EQ(Taken(), "");
    EXPECT_EQ(activities.GetObject().Children().size(), 0);
}

TEST_F(NavigationTest, AWindowMayDestroyItsLayerInItsLastHook) {
    struct Restart : StackView {
        void DidPopExit(const Args&) override { GetObject().Parent()->Destroy(); }
    };
    Single<ComponentTypes>().Register<Restart>();
    Single<Templates>().Load(R"({"restart": {"Restart": {}}})", "test");
    CapturedLog captured;
    Finish(modals.Push("a", {}, {}));
    Finish(modals.Push("restart", {}, {}));
    Taken();
    Finish(modals.Pop(true));
    EXPECT_EQ(Taken(), "a.willPopEnter a.cleanup ");
    EXPECT_EQ(captured.Text(), "");
}

TEST_F(NavigationTest, ALayerMayGoWhileItsWindowsMove) {
    modals.Push("a", {}, {}).Forget();
    activities.Show("toast", {}, true).Forget();
    Pass(0.1);
    modals.GetObject().Destroy();
    activities.GetObject().Destroy();
    Pass(0.5);
    EXPECT_EQ(Taken(), "a.init toast.init a.willPushEnter toast.willEnter a.cleanup toast.cleanup ");
    EXPECT_EQ(Single<TaskLoop>().WaitingCount(), 0);
}

TEST_F(NavigationTest, OneSheetIsShownAndAllAreKept) {
    Task<int> left = sheets.Register("left"), right = sheets.Register("right");
    Pass(0.2);
    int leftId = left.Result(), rightId = right.Result();
    EXPECT_EQ(sheets.ActiveSheetId(), -1);
    Finish(sheets.Show(leftId, {}, true));
    Taken();
    // The second tap comes while the first one is still being answered.
    Task<> first = sheets.Show(rightId, {}, true);
    Finish(sheets.Show(leftId, {}, true));
    Finish(std::move(first));
    EXPECT_EQ(Taken(),
              "right.willEnter left.willExit left.didExit right.didEnter "
              "left.willEnter right.willExit right.didExit left.didEnter ");
    EXPECT_EQ(sheets.ActiveSheetId(), leftId);
    EXPECT_TRUE(Find("left").IsActive() && !Find("right").IsActive());

    failsIn = "willEnter";
    Finish(sheets.Show(rightId, {}, true));
    EXPECT_EQ(Taken(), "right.willEnter broken willEnter");
    EXPECT_TRUE(Find("left").IsActive() && !Find("right").IsActive());

    sheets.GetObject().Destroy();
    EXPECT_EQ(Taken(), "left.cleanup right.cleanup ") << "they go with their window";
}

TEST(ArgsTest, ErrorsNameTheExpectedAndTheActualType) {
    Args args(7, std::string("name"));
    args.SetReader("modal_a");
    auto [number, name] = args.Read<int, std::string>();
    EXPECT_EQ(fmt::format("{} {}", number, name), "7 name");
    EXPECT_EQ(args.Find<float>(0), nullptr);
    try {
        args.Read<int, int>();
        FAIL();
    } catch (const std::invalid_argument& error) {
        EXPECT_THAT(error.what(),
                    testing::MatchesRegex("modal_a: expected int as argument 1, found .*string.*"));
    }
}

}
