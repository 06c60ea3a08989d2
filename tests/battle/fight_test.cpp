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

}
