#include "base/event.h"
#include "base/messenger.h"
#include "engine/input.h"
#include "engine/tween.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

std::string* notes = nullptr;

struct Noting : Component {
    void Note(const char* hook) { *notes += GetObject().Name() + hook + " "; }
    void Bind() override { Note(".bind"); }
    void Created() override { Note(".created"); }
    void Enabled() override { Note(".enabled"); }
    void Started() override { Note(".started"); }
    void Update(float) override { Note(".update"); }
    void Disabled() override { Note(".disabled"); }
    void Destroyed() override { Note(".destroyed"); }
};

// Runs the functions of the test in its hooks.
struct Acting : Component {
    using Act = std::function<void()>;
    Act created, enabled, disabled, destroyed;
    static void Run(const Act& act) {
        if (act) act();
    }
    void Created() override { Run(created); }
    void Enabled() override { Run(enabled); }
    void Disabled() override { Run(disabled); }
    void Destroyed() override { Run(destroyed); }
};

class ObjectTest : public EngineTest {
public:
    ObjectTest() { notes = &log; }
    std::string Taken() { return std::exchange(log, ""); }
    // Creates an inactive object, so that the test can set its functions before it becomes active.
    Acting& Sleeping(const char* name, Object* parent = nullptr) {
        Object& object = scene.Create(name, parent);
        object.SetActive(false);
        return object.Add<Acting>();
    }
    Scene& scene = Single<Scene>();
};

TEST_F(ObjectTest, HooksRunInTheirOrder) {
    Object& parent = scene.Create("p");
    parent.SetActive(false);
    Object& child = scene.Create("c", &parent);
    child.Add<Noting>();
    parent.Add<Noting>();
    EXPECT_EQ(Taken(), "c.bind p.bind ");
    parent.SetActive(true);
    EXPECT_EQ(Taken(), "p.created c.created p.enabled c.enabled ");
    PassFrame();
    EXPECT_EQ(Taken(), "p.started c.started p.update c.update ");
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(Taken(), "p.disabled c.disabled p.enabled c.enabled ");
    parent.Destroy();
    EXPECT_EQ(Taken(), "p.disabled c.disabled p.destroyed c.destroyed ");
}

TEST_F(ObjectTest, AnObjectMayDestroyItselfInAHook) {
    struct Suicidal : Component {
        void Update(float) override { GetObject().Destroy(); }
    };
    Object& object = scene.Create("o");
    object.Add<Suicidal>();
    Handle<Object> handle(object);
    PassFrame();
    EXPECT_FALSE(handle);
    EXPECT_TRUE(scene.Root().Children().empty());
}

TEST_F(ObjectTest, AnErrorEndsOnlyItsHook) {
    struct Broken : Component {
        void Update(float) override { throw std::runtime_error("oops"); }
    };
    CapturedLog captured;
    scene.Create("a").Add<Broken>();
    scene.Create("b").Add<Noting>();
    Taken();
    PassFrame();
    EXPECT_EQ(captured.Text(), "oops");
    EXPECT_EQ(Taken(), "b.started b.update ");
}

TEST_F(ObjectTest, ANewParentKeepsThePositionInTheWorld) {
    Object& parent = scene.Create("p");
    parent.SetPosition({100, 50});
    parent.SetRotation(90);
    parent.SetScale(2);
    Object& child = scene.Create("c");
    child.SetPosition({10, 20});
    child.SetParent(parent);
    EXPECT_NEAR(child.WorldPosition().x, 10, 1e-4);
    EXPECT_NEAR(child.WorldPosition().y, 20, 1e-4);
    EXPECT_NEAR(child.Rotation(), -90, 1e-4);
    EXPECT_NEAR(child.Scale().x, 0.5, 1e-5);
    parent.SetPosition({110, 50});
    EXPECT_NEAR(child.WorldPosition().x, 20, 1e-4);
    child.SetParent(scene.Root(), Object::Keep::Local);
    EXPECT_NEAR(child.Scale().x, 0.5, 1e-5);
    child.SetParent(child);
    EXPECT_EQ(child.Parent(), &scene.Root());
}

TEST_F(ObjectTest, ABranchContainsAncestorsAndDescendantsButNoSiblings) {
    struct Mark : Component {};
    Object& root = scene.Create("root");
    Object& left = scene.Create("left", &root);
    Object& right = scene.Create("right", &root);
    Mark& below = scene.Create("below", &left).Add<Mark>();
    EXPECT_EQ(right.FindInBranch<Mark>(), nullptr);
    EXPECT_EQ(left.FindInBranch<Mark>(), &below);
    Mark& above = root.Add<Mark>();
    EXPECT_EQ(left.FindInBranch<Mark>(), &above);
    EXPECT_EQ(root.FindAll<Mark>(), (std::vector{&above, &below}));
}

TEST_F(ObjectTest, HooksMayDestroyTheirOwnBranch) {
    Acting& parent = Sleeping("p");
    Object& child = scene.Create("c", &parent.GetObject());
    child.Add<Noting>();
    int ends = 0;
    parent.disabled = [&] { parent.GetObject().Destroy(); };
    parent.destroyed = [&] {
        ++ends;
        child.Destroy();
    };
    parent.GetObject().SetActive(true);
    Taken();
    parent.GetObject().SetActive(false);
    EXPECT_EQ(Taken(), "c.disabled c.destroyed ");
    PassFrame();
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(scene.Root().Children().empty());
}

TEST_F(ObjectTest, SiblingsThatChangePlacesInAHookAreAllEnabled) {
    Object& parent = scene.Create("p");
    parent.SetActive(false);
    for (const char* name : {"a", "b", "c"}) {
        Object& child = scene.Create(name, &parent);
        child.Add<Noting>();
        child.Add<Acting>().enabled = [&] { child.SetSiblingIndex(2); };
    }
    Object& leaver = scene.Create("l", &parent);
    leaver.Add<Acting>().enabled = [&] { leaver.SetParent(scene.Root()); };
    parent.SetActive(true);
    for (const char* hook : {"a.enabled", "b.enabled", "c.enabled"})
        EXPECT_NE(log.find(hook), log.npos) << log;
    EXPECT_EQ(parent.Children().size(), 3u);
}

TEST_F(ObjectTest, SwitchingOffAndOnInAHookRunsTheObjectOnce) {
    struct Restarting : Component {
        int updates = 0;
        void Created() override {
            GetObject().SetActive(false);
            GetObject().SetActive(true);
        }
        void Update(float) override { ++updates; }
    };
    Object& object = scene.Create("o");
    Restarting& restarting = object.Add<Restarting>();
    PassFrame();
    EXPECT_EQ(restarting.updates, 1);
    object.Destroy();
    PassFrame();
    PassFrame();
}

TEST_F(ObjectTest, AChildAddedToADestroyedObjectIsDestroyedToo) {
    Object& parent = scene.Create("p");
    Object& late = scene.Create("l");
    late.Add<Noting>();
    Taken();
    parent.Destroy();
    late.SetParent(parent);
    Handle<Object> handle(late);
    PassFrame();
    EXPECT_EQ(Taken(), "l.disabled l.destroyed ");
    EXPECT_FALSE(handle);
}

// Checks which pings each object hears. In its second life, a pooled object must hear each of them exactly
// once.
TEST_F(ObjectTest, ListenersEndWithTheActivationLifeOrObjectInWhichTheyBegan) {
    struct Ping {};
    Acting& coin = Sleeping("coin");
    Event<> click;
    Handle<Acting> itself;
    auto listen = [&](const char* note) {
        WorldMessenger::Listen<Ping>(coin, [this, note] { log += note; });
    };
    coin.created = [&] {
        listen("created ");
        click.Listen(coin, [this] { log += "click "; });
        Single<Input>().Listen(coin, [this](const InputEvent&) { log += "touch "; });
        itself = coin;
    };
    coin.enabled = [&] { listen("enabled "); };
    auto hear = [&] {
        WorldMessenger::Pub(Ping());
        click.Raise();
        Single<Input>().Add({.kind = InputEvent::Kind::PointerDown});
        Single<Input>().Deliver();
        return Taken();
    };
    Object& object = coin.GetObject();
    for (int life = 0; life < 3; ++life) {
        object.SetActive(true);
        EXPECT_EQ(hear(), "created enabled click touch ");
        listen("set up ");
        object.SetActive(false);
        object.SetActive(true);
        EXPECT_EQ(hear(), "created set up enabled click touch ");
        object.SetActive(false);
        EXPECT_EQ(hear(), "created set up click touch ");
        object.BeginNewLife();
        EXPECT_EQ(itself.Get(), &coin);
    }
    object.Destroy();
    EXPECT_EQ(hear(), "");
    EXPECT_FALSE(itself);
}

TEST_F(ObjectTest, ATaskUnwindsBeforeItsObjectIsFreed) {
    struct Busy : Component {
        bool isBusy = false;
        Task<> Work() {
            struct Guard {
                bool& flag;
                explicit Guard(bool& busy) : flag(busy) { flag = true; }
                ~Guard() { flag = false; }
            } guard(isBusy);
            co_await Seconds(100, Life());
        }
    };
    Object& object = scene.Create("o");
    object.Add<Busy>().Work().Forget();
    // Tweens run after the tasks of a frame.
    TweenValue(LifeHandle(), 0, 1, 0.001f, [&object](int) { object.Destroy(); });
    PassFrame();
    EXPECT_EQ(Single<TaskLoop>().WaitingCount(), 0u);
}

TEST_F(ObjectTest, AGameCanEndWhileTasksAndTweensRun) {
    struct Busy : Component {
        std::string state = "a text of its own, long enough to be noticed when it is gone";
        ISubscription subscription = WorldMessenger::Sub<int>([this] { state += "."; });
        void Enabled() override { StartAll(); }
        void Destroyed() override {
            WorldMessenger::Pub(1);
            StartAll();
            GetObject().InScene().Create("late", &GetObject()).Add<Noting>();
        }
        void StartAll() {
            Work().Forget();
            TweenMove(GetObject(), {1, 1}, 9).OnStep([this] { state += "."; });
            Single<Delays>().After(*this, 9, [this] { state += "."; });
        }
        Task<> Work() {
            struct Guard {
                Busy& busy;
                ~Guard() { busy.state += "."; }
            } guard{*this};
            for (;;) co_await NextFrame(Life());
        }
    };
    Game inner;
    Object& parent = Single<Scene>().Create("parent");
    parent.Add<Busy>();
    Single<Scene>().Create("child", &parent).Add<Busy>();
    PassFrame();
    Single<Scene>().Create("destroyed").Add<Busy>().GetObject().Destroy();
}

}
