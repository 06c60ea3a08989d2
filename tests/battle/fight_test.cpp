#include "tests/battle/battle_fixture.h"

namespace {

constexpr int RAT = 1, CLEAVER = 2;

TEST_F(BattleTest, ThrownWeaponsKillARatBeforeItBites) {
    Handle<CharacterBridge> rat = AddEnemy(RAT, 8);
    Fight({{CLEAVER, 0}, {CLEAVER, 0}});
    EXPECT_TRUE(PassUntil([&] { return mode->enemies.empty(); }));
    EXPECT_FALSE(rat);
    EXPECT_EQ(Hero().CharacterStatsBridge->GetCurrentHealthPercent(), 1);
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(BattleTest, ARatWalksUpToAnUnarmedHeroAndBites) {
    CharacterBridge& rat = AddEnemy(RAT, 5);
    EXPECT_TRUE(PassUntil([&] { return Hero().CharacterStatsBridge->GetCurrentHealth() < 100; }));
    EXPECT_LE(Distance(rat.Place(), Hero().Place()), 1.7f);
    EXPECT_TRUE(PassUntil([&] { return Hero().CharacterStatsBridge->IsDead(); }, 90));
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(BattleTest, NobodyAimsAtWhoIsAsGoodAsDead) {
    CharacterBridge& rat = AddEnemy(RAT, 6);
    EXPECT_EQ(GameplayHelper::FindClosestEnemy(mode->enemies, &Hero()), &rat);
    DamageTransfer hit(9, false, Hero(), rat, true, TypeDame::Normal);
    EXPECT_EQ(GameplayHelper::FindClosestEnemy(mode->enemies, &Hero()), nullptr);
    hit.Settle();  // it has missed
    EXPECT_EQ(GameplayHelper::FindClosestEnemy(mode->enemies, &Hero()), &rat);
}

// Whoever and whatever comes from a pool has forgotten its former battles, wherever they were broken off.
TEST(UsedPools, EveryFightIsAsIfItWereTheFirst) {
    struct Field : BattleTest {
        void TestBody() override {}
        // What can be touched, and where, after each frame.
        std::vector<std::string> Play(int frames) {
            for (int id : {1, 12, 17, 21, 22, 23, 32}) AddEnemy(id, 6 + 0.2f * static_cast<float>(id));
            Fight({{CLEAVER, 1}, {6, 1}, {14, 1}});
            std::vector<std::string> seen;
            for (; frames > 0; --frames) {
                PassFrame();
                std::string& now = seen.emplace_back();
                for (const TriggerShape* shape : mode->GetObject().FindAll<TriggerShape>()) {
                    if (!shape->IsRunning()) continue;
                    Vector2 place = shape->GetObject().WorldPosition();
                    now += fmt::format("{} {:.3f} {:.3f}, ", shape->GetObject().Name(), place.x, place.y);
                }
            }
            return seen;
        }
        void Leave() {
            mode->weaponManager.DespawnWeapon();
            PoolService::DespawnGameplayMode(mode->GetObject());
            PassFrame();
            OpenField();
        }
    };
    constexpr int frames = 600;
    std::vector<std::string> first = Field().Play(frames);
    Field used;
    for (int brokenOff : {300, 100, 40}) {
        used.Play(brokenOff);
        used.Leave();
    }
    EXPECT_EQ(used.Play(frames), first);
}

}
