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

class ObjectTest : public EngineTest {
public:
    ObjectTest() { notes = &log; }
    std::string Taken() { return std::exchange(log, ""); }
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

TEST_F(ObjectTest, ANewParentKeepsThePlaceInTheWorld) {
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

TEST_F(ObjectTest, TheBranchHoldsAncestorsAndDescendantsButNoSiblings) {
    struct Mark : Component {};
    Object& root = scene.Create("root");
    Object& left = scene.Create("left", &root);
    Object& right = scene.Create("right", &root);
    Mark& below = scene.Create("below", &left).Add<Mark>();
    EXPECT_EQ(right.FindInBranch<Mark>(), nullptr);
    EXPECT_EQ(left.FindInBranch<Mark>(), &below);
    Mark& above = root.Add<Mark>();
    EXPECT_EQ(left.FindInBranch<Mark>(), &above);
}

}
