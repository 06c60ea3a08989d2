#include "core/assets/pool_service.h"

#include "engine/template.h"
#include "engine/tween.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

struct Marker : Component {};

class PoolServiceTest : public EngineTest {
protected:
    PoolServiceTest() {
        Single<ComponentTypes>().Register<Marker>();
        Single<Templates>().Load(
            R"({"bullet": {"position": [3, 4], "Marker": {}}, "gameplay_mode_tower": {}})", "test");
        Single<PoolService>().Initialize().Forget();
    }
    static Object& Take(const char* key = "bullet") {
        return *PoolService::Spawn(PoolType::WEAPON, key).Result();
    }
    static void Return(Object& object) { PoolService::Despawn(PoolType::WEAPON, "bullet", object); }
    static size_t Living() { return Single<Scene>().Root().Children().size(); }
};

TEST_F(PoolServiceTest, ObjectsComeBackInTheOrderOfTheirReturn) {
    Object& parent = Single<Scene>().Create("hand");
    Object* first = PoolService::Spawn(PoolType::WEAPON, "bullet", Vector2{7, 8}, parent).Result();
    EXPECT_EQ(first->WorldPosition(), (Vector2{7, 8}));
    EXPECT_EQ(first->Parent(), &parent);
    Object& second = Take();
    EXPECT_EQ(second.WorldPosition(), (Vector2{3, 4}));
    Return(*first);
    Return(second);
    EXPECT_FALSE(first->IsActive());
    EXPECT_EQ(first->Parent(), &Single<Scene>().Root());

    std::vector<Object*> three = PoolService::Spawn(PoolType::WEAPON, "bullet", 3).Result();
    EXPECT_EQ(three[0], first);
    EXPECT_EQ(three[1], &second);
    EXPECT_TRUE(three[2]->IsActive());
    EXPECT_EQ(first->WorldPosition(), (Vector2{7, 8}));
}

TEST_F(PoolServiceTest, AReturnedObjectBeginsANewLife) {
    Object& bullet = Take();
    Handle<Object> handle = bullet;
    TweenMove(bullet, {100, 0}, 1);
    Return(bullet);
    EXPECT_FALSE(handle);
    Take();
    Pass(0.5);
    EXPECT_EQ(bullet.Position(), (Vector2{3, 4}));
    // What it went through does not come back with new ones.
    bullet.Add<Marker>();
    EXPECT_EQ(Take().Components().size(), 1u);
}

TEST_F(PoolServiceTest, ReturningTwiceCountsOnce) {
    CapturedLog log;
    LogHelper::ShowLog = true;
    Object& bullet = Take();
    Return(bullet);
    Return(bullet);
    LogHelper::ShowLog = false;
    EXPECT_EQ(log.Text(), "Pool had item");
    EXPECT_EQ(&Take(), &bullet);
    EXPECT_NE(&Take(), &bullet);
}

TEST_F(PoolServiceTest, DestroyedOnesAreSkipped) {
    Object& bullet = Take();
    Object& other = Take();
    Return(bullet);
    Return(other);
    bullet.Destroy();
    PassFrame();
    EXPECT_EQ(&Take(), &other);
    Return(other);
    PoolService::Clear(PoolType::WEAPON, "bullet");
    PassFrame();
    EXPECT_EQ(Living(), 0u);
    EXPECT_TRUE(Take().IsActive());
}

TEST_F(PoolServiceTest, PopulateTopsUp) {
    CapturedLog log;
    for (int count : {2, 5, 3}) PoolService::Populate(PoolType::WEAPON, "bullet", count).Forget();
    EXPECT_EQ(Living(), 5u);
    EXPECT_EQ(log.Text(), "");
    PoolService::Populate(PoolType::WEAPON, "bullet", 0).Forget();
    EXPECT_EQ(log.Text(), "Number of objects must be greater than 0");
    EXPECT_THROW(PoolService::Populate(PoolType::WEAPON, "nobody", 1).Result(), std::runtime_error);
    EXPECT_THROW(PoolService::Spawn(PoolType::WEAPON, "nobody").Result(), std::runtime_error);
}

TEST_F(PoolServiceTest, GivesComponentsAndEndsModes) {
    Marker* marker = PoolService::Spawn<Marker>(PoolType::VFX, "bullet").Result();
    EXPECT_TRUE(marker->GetObject().IsActive());
    EXPECT_EQ(PoolService::Spawn<Marker>(PoolType::GAMEPLAY, "gameplay_mode_tower").Result(), nullptr);
    Object& mode = Take("gameplay_mode_tower");
    PoolService::DespawnGameplayMode(GameplayMode::tower, mode);
    EXPECT_TRUE(mode.IsDestroyed());
}

}
