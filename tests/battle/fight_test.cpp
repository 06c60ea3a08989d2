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

TEST_F(BattleTest, AnEnemyThatAFlyingShotWillKillIsNoTarget) {
    CharacterBridge& rat = AddEnemy(RAT, 6);
    EXPECT_EQ(GameplayHelper::FindClosestEnemy(mode->enemies, &Hero()), &rat);
    DamageTransfer hit(9, false, Hero(), rat, true, TypeDame::Normal);
    EXPECT_EQ(GameplayHelper::FindClosestEnemy(mode->enemies, &Hero()), nullptr);
    hit.Settle();  // the shot has missed
    EXPECT_EQ(GameplayHelper::FindClosestEnemy(mode->enemies, &Hero()), &rat);
}

TEST_F(BattleTest, EachTargetIsFound) {
    auto add = [&](float distance, float health, float attack) {
        return &AddEnemy(RAT, distance, {{StatType::health, health}, {StatType::attack, attack}});
    };
    CharacterBridge *near = add(3, 20, 5), *healthy = add(4, 40, 6), *weak = add(5, 10, 4),
                    *strong = add(6, 30, 9);
    for (auto [type, target] : {std::pair(TargetType::PLAYER, static_cast<CharacterBridge*>(&Hero())),
                                {TargetType::CLOSEST_ENEMY, near},
                                {TargetType::HIGHEST_HP_ENEMY, healthy},
                                {TargetType::LOWEST_HP_ENEMY, weak},
                                {TargetType::HIGHEST_DMG_ENEMY, strong}}) {
        EXPECT_EQ(GameplayHelper::FindTarget(type, mode->enemies, &Hero()), target) << ToText(type);
    }
}

// Objects from a pool keep nothing of their former battles, wherever those were broken off.
TEST(UsedPools, DoNotChangeTheNextFight) {
    struct Field : BattleTest {
        void TestBody() override {}
        // Returns what can be touched, where it is, and how the enemies are, after each frame.
        std::vector<std::string> Play(int frames) {
            // Boomerangs and saws fly through two enemies.
            Hero().CharacterBuffSpecialStatsBridge->bonuses.NumberTargetWeaponStraightThrow = 2;
            for (int id : {1, 12, 17, 21, 22, 23, 32}) AddEnemy(id, 6 + 0.2f * static_cast<float>(id));
            Fight({{CLEAVER, 1}, {6, 1}, {14, 1}});
            std::vector<std::string> seen;
            for (; frames > 0; --frames) {
                PassFrame();
                std::string& now = seen.emplace_back();
                for (const auto& [id, enemy] : mode->enemies) {
                    now += fmt::format("{} ", enemy->CharacterStatsBridge->GetCurrentHealth());
                }
                for (const TriggerShape* shape : mode->GetObject().FindAll<TriggerShape>()) {
                    if (!shape->IsRunning()) continue;
                    Vector2 place = shape->GetObject().WorldPosition();
                    now += fmt::format("{} {:.3f} {:.3f}, ", shape->GetObject().Name(), place.x, place.y);
                }
            }
            return seen;
        }
        void Leave() {
            mode->canHypnosis = true;
            mode->HypnosisEnemy();  // one enemy is about to walk off, too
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
