#include "core/assets/pool_service.h"

#include "engine/tween.h"
#include "tests/captured_log.h"
#include "tests/ui/ui_fixture.h"

namespace {

struct Marker : Component {
    Vector2 placeAtStart;
    Object* parentAtStart = nullptr;
    void Enabled() override {
        placeAtStart = GetObject().WorldPosition();
        parentAtStart = GetObject().Parent();
    }
};

class PoolServiceTest : public UiTest {
protected:
    PoolServiceTest() {
        Single<ComponentTypes>().Register<Marker>();
        Single<Templates>().Load(
            R"({"bullet": {"position": [3, 4], "Marker": {}}, "coin": {"Rect": {"size": [20, 20]}}})",
            "test");
    }
    static Object& Take() { return PoolService::Spawn(PoolType::WEAPON, "bullet"); }
    static size_t Living() { return Single<Scene>().Root().Children().size() - 1; }  // without the screen
};

TEST_F(PoolServiceTest, ObjectsAreUsedAgainInTheOrderOfTheirReturn) {
    Object& first = Take();
    Object& second = Take();
    EXPECT_EQ(second.WorldPosition(), (Vector2{3, 4}));
    first.SetWorldPosition({7, 8});
    PoolService::Despawn(first);
    PoolService::Despawn(second);
    EXPECT_FALSE(first.IsActive());

    EXPECT_EQ(&Take(), &first);
    EXPECT_EQ(&Take(), &second);
    EXPECT_TRUE(Take().IsActive());
    EXPECT_EQ(first.WorldPosition(), (Vector2{7, 8}));
}

TEST_F(PoolServiceTest, AnObjectHasItsPositionBeforeItIsActive) {
    Object& parent = Single<Scene>().Create("hand");
    parent.SetPosition({100, 0});
    for (Vector2 place : {Vector2{7, 8}, Vector2{9, 1}}) {
        auto& bullet = PoolService::Spawn<Marker>(PoolType::WEAPON, "bullet", place, parent);
        EXPECT_EQ(bullet.placeAtStart, place);
        EXPECT_EQ(bullet.parentAtStart, &parent);
        PoolService::Despawn(bullet.GetObject());
        EXPECT_EQ(bullet.GetObject().Parent(), &Single<Scene>().Root());
    }
}

TEST_F(PoolServiceTest, AnObjectDoesNotKeepTheScaleOfAFormerParent) {
    Object& parent = Single<Scene>().Create("far field");
    for (int life = 0; life < 2; ++life) {
        parent.SetScale(1);
        parent.SetRotation(0);
        Object& bullet = PoolService::Spawn(PoolType::WEAPON, "bullet", {7, 8}, parent);
        EXPECT_EQ(bullet.World().Scale(), (Vector2{1, 1}));
        EXPECT_EQ(bullet.World().Degrees(), 0);
        parent.SetScale(0.5f);
        parent.SetRotation(30);
        PoolService::Despawn(bullet);
    }
}

TEST_F(PoolServiceTest, AReturnedObjectBeginsANewLife) {
    Object& bullet = Take();
    Handle<Object> handle = bullet;
    TweenMove(bullet, {100, 0}, 1);
    PoolService::Despawn(bullet);
    EXPECT_FALSE(handle);
    Take();
    Pass(0.5);
    EXPECT_EQ(bullet.Position(), (Vector2{3, 4}));
    // Changes of a returned object do not appear on the next one.
    bullet.SetName("used");
    EXPECT_EQ(Take().Name(), "bullet");
}

TEST_F(PoolServiceTest, ReturningTwiceCountsOnce) {
    CapturedLog log;
    LogHelper::ShowLog = true;
    Object& bullet = Take();
    PoolService::Despawn(bullet);
    PoolService::Despawn(bullet);
    LogHelper::ShowLog = false;
    EXPECT_EQ(log.Text(), "Pool had item");
    EXPECT_EQ(&Take(), &bullet);
    EXPECT_NE(&Take(), &bullet);
}

TEST_F(PoolServiceTest, PooledChildrenAreReturnedWithTheirParent) {
    CapturedLog log;
    Object& battle = Single<Scene>().Create("battle");
    Object& arrow = Take();
    Object& flame = Take();
    arrow.SetParent(battle);
    flame.SetParent(arrow);
    PoolService::DespawnGameplayMode(battle);
    PassFrame();
    EXPECT_EQ(Living(), 2u);
    EXPECT_EQ(&Take(), &flame);
    EXPECT_EQ(&Take(), &arrow);
    EXPECT_TRUE(arrow.Children().empty());
    EXPECT_EQ(log.Text(), "");
}

TEST_F(PoolServiceTest, DestroyedObjectsAreSkipped) {
    Object& bullet = Take();
    Object& other = Take();
    PoolService::Despawn(bullet);
    PoolService::Despawn(other);
    bullet.Destroy();
    PassFrame();
    EXPECT_EQ(&Take(), &other);
    PoolService::Despawn(other);
    PoolService::Clear(PoolType::WEAPON, "bullet");
    PassFrame();
    EXPECT_EQ(Living(), 0u);
    EXPECT_TRUE(Take().IsActive());
}

TEST_F(PoolServiceTest, PopulateCreatesOnlyMissingObjects) {
    CapturedLog log;
    for (int count : {2, 5, 3}) PoolService::Populate(PoolType::WEAPON, "bullet", count);
    EXPECT_EQ(Living(), 5u);
    EXPECT_EQ(log.Text(), "");
    PoolService::Populate(PoolType::WEAPON, "bullet", 0);
    EXPECT_EQ(log.Text(), "Number of objects must be greater than 0");
}

TEST_F(PoolServiceTest, UnknownKeysAndMissingComponentsThrow) {
    EXPECT_THROW(PoolService::Spawn(PoolType::WEAPON, "nobody"), std::runtime_error);
    EXPECT_THROW(PoolService::Spawn<Marker>(PoolType::CURRENCY, "coin"), std::runtime_error);
    Object& guest = Single<Scene>().Create("guest");
    PoolService::Despawn(guest);
    EXPECT_TRUE(guest.IsDestroyed()) << "it came from no pool";
}

TEST_F(PoolServiceTest, AWidgetKeepsItsGivenPosition) {
    Show(R"({"id": "row", "Rect": {"size": [500, 100]}, "Row": {}})");
    Object& row = Find("row");
    Object& coin = PoolService::Spawn(PoolType::CURRENCY, "coin", {333, 444}, row);
    PassFrame();
    EXPECT_EQ(Place("coin"), "323 434 20 20");
    PoolService::Despawn(coin);
    PoolService::Spawn(PoolType::CURRENCY, "coin").SetParent(row);
    PassFrame();
    EXPECT_EQ(coin.Parent(), &row);
    EXPECT_NE(Place("coin"), "323 434 20 20") << "without a place it stands in the row";
}

}
