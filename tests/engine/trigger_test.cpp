#include "engine/trigger.h"

#include "tests/engine/engine_fixture.h"

namespace {

class TriggerTest : public EngineTest {
public:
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

    Object& Make(const char* name, Vector2 position, float radius, int layer, std::vector<int> meets = {}) {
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
        Pass(0.02);
        return std::exchange(log, "");
    }
};

TEST_F(TriggerTest, EveryEntryIsToldOnceToBothSides) {
    Object& bullet = Make("b", {-10, 0}, 1, 1, {2});
    Make("e", {0, 0}, 1, 2);
    Make("x", {0, 0}, 1, 3);
    EXPECT_EQ(AfterStep(), "");
    bullet.SetPosition({-1.5, 0});
    EXPECT_EQ(AfterStep(), "+e+b");
    EXPECT_EQ(AfterStep(), "");
    bullet.SetPosition({-10, 0});
    EXPECT_EQ(AfterStep(), "-e-b");
}

TEST_F(TriggerTest, AShapeSwitchedOffAndOnEntersAnew) {
    Object& zone = Make("z", {0, 0}, 5, 1, {2});
    Make("e", {1, 0}, 1, 2);
    EXPECT_EQ(AfterStep(), "+e+z");
    zone.SetActive(false);
    EXPECT_EQ(AfterStep(), "-z");
    zone.SetActive(true);
    EXPECT_EQ(AfterStep(), "+z+e");
}

TEST_F(TriggerTest, AShapeThatVanishesAtItsFirstHitTouchesNobodyElse) {
    Make("a", {0, 0}, 1, 2);
    Make("c", {0, 0}, 1, 2);
    Make("b", {0, 0}, 1, 1, {2}).Find<Noting>()->vanish = true;
    EXPECT_EQ(AfterStep(), "+b+a-b");
}

TEST_F(TriggerTest, ShapesGrowWithTheirObjects) {
    Object& ring = Make("r", {0, 0}, 1, 1, {2});
    Make("e", {4, 0}, 1, 2);
    EXPECT_EQ(AfterStep(), "");
    ring.SetScale(3);
    EXPECT_EQ(AfterStep(), "+e+r");
}

TEST_F(TriggerTest, TurnedBoxes) {
    Object& box = Make("b", {0, 0}, 0, 1, {2});
    box.Find<TriggerShape>()->size = {10, 1};
    Make("e", {0, 4}, 0.5f, 2);
    EXPECT_EQ(AfterStep(), "");
    box.SetRotation(90);
    EXPECT_EQ(AfterStep(), "+e+b");
}

TEST_F(TriggerTest, AShapeThatMovedElsewhereForgetsItsOldListeners) {
    Object& oldParent = Make("p", {100, 0}, 1, 3);
    Object& shape = Make("s", {0, 0}, 1, 1, {2});
    shape.SetParent(oldParent);
    shape.SetActive(false);
    shape.SetActive(true);
    shape.SetParent(Single<Scene>().Root());
    oldParent.Destroy();
    PassFrame();
    Make("e", {0, 0}, 1, 2);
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
