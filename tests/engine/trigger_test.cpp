#include "engine/trigger.h"

#include "tests/engine/engine_fixture.h"

namespace {

class TriggerTest : public EngineTest {
public:
    TriggerTest() { Single<TriggerLayers>().Register({"shot", "enemy", "hero"}); }

    struct Noting : Component, IContactListener {
        std::string* log = nullptr;
        bool vanish = false;
        void ContactBegan(TriggerShape&, TriggerShape& other) override {
            *log += "+" + other.GetObject().Name();
            if (vanish) GetObject().SetActive(false);
        }
        void ContactEnded(TriggerShape&, TriggerShape& other) override {
            *log += "-" + other.GetObject().Name();
        }
    };

    Object& Make(const char* name, Vector2 position, float radius, TriggerLayer layer,
                 std::vector<TriggerLayer> meets = {}) {
        Object& object = Single<Scene>().Create(name);
        object.SetPosition(position);
        Noting& noting = object.Add<Noting>();
        noting.log = &log;
        object.SetActive(false);
        TriggerShape& shape = object.Add<TriggerShape>();
        shape.radius = radius;
        shape.layer = layer;
        shape.meets = std::move(meets);
        object.SetActive(true);
        return object;
    }
    std::string AfterStep() {
        PassFrame();
        return std::exchange(log, "");
    }
};

TEST_F(TriggerTest, BothSidesHearOnceOfEachNewContact) {
    Object& bullet = Make("b", {-10, 0}, 1, "shot", {"enemy"});
    Make("e", {0, 0}, 1, "enemy");
    Make("x", {0, 0}, 1, "hero");
    EXPECT_EQ(AfterStep(), "");
    bullet.SetPosition({-1.5, 0});
    EXPECT_EQ(AfterStep(), "+e+b");
    EXPECT_EQ(AfterStep(), "");
    bullet.SetPosition({-10, 0});
    EXPECT_EQ(AfterStep(), "-e-b");
}

TEST_F(TriggerTest, AShapeSwitchedOffAndOnEntersAnew) {
    Object& zone = Make("z", {0, 0}, 5, "shot", {"enemy"});
    Make("e", {1, 0}, 1, "enemy");
    EXPECT_EQ(AfterStep(), "+e+z");
    zone.SetActive(false);
    EXPECT_EQ(AfterStep(), "-z");
    zone.SetActive(true);
    EXPECT_EQ(AfterStep(), "+z+e");
}

TEST_F(TriggerTest, AShapeThatVanishesAtItsFirstHitTouchesNoOtherShape) {
    Make("a", {0, 0}, 1, "enemy");
    Make("c", {0, 0}, 1, "enemy");
    Make("b", {0, 0}, 1, "shot", {"enemy"}).Find<Noting>()->vanish = true;
    EXPECT_EQ(AfterStep(), "+b+a-b");
}

TEST_F(TriggerTest, ShapesGrowWithTheirObjects) {
    Object& ring = Make("r", {0, 0}, 1, "shot", {"enemy"});
    Make("e", {4, 0}, 1, "enemy");
    EXPECT_EQ(AfterStep(), "");
    ring.SetScale(3);
    EXPECT_EQ(AfterStep(), "+e+r");
}

TEST_F(TriggerTest, RotatedBoxesTouchWithTheirRealShape) {
    Object& box = Make("b", {0, 0}, 0, "shot", {"enemy"});
    box.Find<TriggerShape>()->size = {10, 1};
    Make("e", {0, 4}, 0.5f, "enemy");
    EXPECT_EQ(AfterStep(), "");
    box.SetRotation(90);
    EXPECT_EQ(AfterStep(), "+e+b");
}

// A fast shot can jump over its target in one step. It must still touch the target, unless it flies past.
TEST_F(TriggerTest, FastShapesTouchAllTargetsOnTheirWay) {
    struct Case {
        float shotRadius;    // 0 means a box
        float targetRadius;  // 0 means a box that stands on its corner: its tip is 1.41 above its centre
        float height;
        bool touches;
    };
    for (auto [shotRadius, targetRadius, height, touches] :
         {Case{0.2f, 1, 1.1f, true}, Case{0.2f, 1, 1.3f, false}, Case{0.2f, 0, 1.5f, true},
          Case{0.2f, 0, 1.7f, false}, Case{0, 0, 1.5f, true}, Case{0, 0, 1.7f, false}, Case{0, 1, 1.1f, true},
          Case{0, 1, 1.3f, false}}) {
        Object& shot = Make("s", {-10, height}, shotRadius, "shot", {"enemy"});
        shot.Find<TriggerShape>()->size = {0.4f, 0.4f};
        Object& target = Make("e", {0, 0}, targetRadius, "enemy");
        target.Find<TriggerShape>()->size = {2, 2};
        target.SetRotation(45);
        EXPECT_EQ(AfterStep(), "");
        shot.SetPosition({10, height});
        std::string what = fmt::format("{} {} {}", shotRadius, targetRadius, height);
        EXPECT_EQ(AfterStep(), touches ? "+e+s" : "") << what;
        EXPECT_EQ(AfterStep(), touches ? "-e-s" : "") << what;
        // Shapes that move side by side never touch, however fast they are.
        shot.SetPosition({-10, height});
        AfterStep();
        AfterStep();
        shot.SetPosition({90, height});
        target.SetPosition({100, 0});
        EXPECT_EQ(AfterStep(), "") << what;
        shot.Destroy();
        target.Destroy();
        PassFrame();
        log.clear();
    }
}

TEST_F(TriggerTest, AnUnknownLayerStopsLoading) {
    Single<ComponentTypes>().Register<TriggerShape>();
    Single<Templates>().Load(
        R"({"ghost": {"TriggerShape": {"layer": "enemy", "meets": ["shot", "heroes"]}}})", "test");
    try {
        Instantiate(*Single<Templates>().Find("ghost"));
        FAIL();
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(),
                     "ghost, TriggerShape: meets, 1: \"heroes\" is no registered trigger layer");
    }
}

TEST_F(TriggerTest, AShapeThatMovedElsewhereForgetsItsOldListeners) {
    Object& oldParent = Make("p", {100, 0}, 1, "hero");
    Object& shape = Make("s", {0, 0}, 1, "shot", {"enemy"});
    shape.SetParent(oldParent);
    shape.SetActive(false);
    shape.SetActive(true);
    shape.SetParent(Single<Scene>().Root());
    oldParent.Destroy();
    PassFrame();
    Make("e", {0, 0}, 1, "enemy");
    EXPECT_EQ(AfterStep(), "+e+s");
}

TEST_F(TriggerTest, ABodyFliesThroughTheWorldHoweverItsParentIsTurned) {
    Object& parent = Single<Scene>().Create("p");
    parent.SetScale({-2, 2});
    Object& object = Single<Scene>().Create("o", &parent);
    object.Add<Body>().velocity = {100, 50};
    Pass(1);
    EXPECT_NEAR(object.WorldPosition().x, 100, 4);
    EXPECT_NEAR(object.WorldPosition().y, 50, 4);
}

}
