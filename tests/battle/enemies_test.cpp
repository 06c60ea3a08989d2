#include "base/messenger.h"
#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/mode/battle_messages.h"
#include "tests/battle/battle_fixture.h"
#include "words/feature_calls.h"

namespace {

constexpr int BOW = 5, BEETLE = 12, SNOWMAN = 17, CLOWN = 20, CRAB = 21, SKELETON = 22, WORM = 23, BAT = 24,
              OGRE = 31, SCRAP_LORD = 38;

class EnemiesTest : public BattleTest {
public:
    float HeroHealth() { return Hero().CharacterStatsBridge->GetCurrentHealth(); }
    float DistanceTo(const CharacterBridge& enemy) { return Distance(enemy.Place(), Hero().Place()); }
    void Hit(CharacterBridge& enemy, float damage, TypeDame kind = TypeDame::Normal) {
        DamageTransfer hit(damage, false, Hero(), {}, true, kind);
        enemy.CharacterDamageBridge->TakeDamage(hit);
    }
};

// The distance from which each enemy strikes: beside the hero, from far away, or with the longer reach of a
// boss.
TEST_F(EnemiesTest, EveryEnemyWalksAttacksAndDies) {
    struct Kind {
        std::vector<int> ids;
        float nearest, farthest;
    };
    for (const Kind& kind : std::vector<Kind>{
             {{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 20, 21, 22, 23, 24, 25}, 0.9f, 1.9f},
             {{13, 14, 15, 16, 17, 18, 19}, 5, 6.6f},
             {{31, 32, 33, 34, 35, 36, 37, 38}, 3.5f, 4.3f},
         }) {
        for (int id : kind.ids) {
            SCOPED_TRACE(id);
            Hero().CharacterStatsBridge->RegenMaxHealth();
            Handle<CharacterBridge> enemy = AddEnemy(id, 8);
            float distance = 0;
            EXPECT_TRUE(PassUntil([&] {
                if (enemy && enemy->Actions().isAttack && distance == 0) distance = DistanceTo(*enemy);
                return HeroHealth() < 100;
            }));
            EXPECT_GE(distance, kind.nearest);
            EXPECT_LE(distance, kind.farthest);
            EXPECT_TRUE(PassUntil([&] {
                if (enemy) Hit(*enemy, 1000);
                return mode->enemies.empty();
            }));
            EXPECT_FALSE(enemy);
            Pass(0.6);  // everything that the enemy has left behind disappears
        }
    }
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(EnemiesTest, EnemiesStayInTheirLanes) {
    CharacterBridge& far = AddEnemy(1, 7);
    CharacterBridge& near = AddEnemy(1, 7);
    far.GetObject().SetPosition(far.GetObject().Position() + Vector2{0, 0.9f});
    near.GetObject().SetPosition(near.GetObject().Position() - Vector2{0, 0.9f});
    for (CharacterBridge* enemy : {&far, &near}) enemy->SetTarget(Hero());
    Pass(1);
    for (CharacterBridge* enemy : {&far, &near}) enemy->KnockBack(2, 0.5f);
    EXPECT_TRUE(PassUntil([&] { return far.Actions().isAttack && near.Actions().isAttack; }));
    EXPECT_NEAR(far.Place().y - near.Place().y, 1.8f, 0.1f);
}

TEST_F(EnemiesTest, TheBeetlesShellAbsorbsTheFirstHarmfulHit) {
    CharacterBridge& beetle = AddEnemy(BEETLE, 8, {{StatType::dmg_reduction, 0}});
    CharacterBridge& friendOfHis = AddEnemy(1, 8);
    beetle.CharacterDamageBridge->TakeDamage(
        DamageTransfer(5, false, friendOfHis, {}, true, TypeDame::Normal));
    EXPECT_TRUE(beetle.GetObject().FindObject("shieldFx")->IsActive());
    Hit(beetle, 5);
    EXPECT_FALSE(beetle.GetObject().FindObject("shieldFx")->IsActive());
    EXPECT_EQ(beetle.CharacterStatsBridge->GetCurrentHealthPercent(), 1);
    Hit(beetle, 5);
    EXPECT_EQ(beetle.CharacterStatsBridge->GetCurrentHealth(), 9);
}

TEST_F(EnemiesTest, TheClownExplodesUnlessItIsKilledBefore) {
    Handle<CharacterBridge> clown = AddEnemy(CLOWN, 2);
    EXPECT_TRUE(PassUntil([&] { return !clown; }, 3));
    PassUntil([&] { return HeroHealth() < 100; }, 0.6);
    EXPECT_EQ(HeroHealth(), 96);
    clown = AddEnemy(CLOWN, 2);
    Hit(*clown, 1000);
    Pass(2);
    EXPECT_EQ(HeroHealth(), 96);
}

TEST_F(EnemiesTest, TheCrabLeapsAwayAfterEachHitAndComesBack) {
    CharacterBridge& crab = AddEnemy(CRAB, 2);
    for (int hits = 1; hits <= 2; ++hits) {
        EXPECT_TRUE(PassUntil([&] { return HeroHealth() <= 100 - 5.0f * hits; }));
        EXPECT_LT(DistanceTo(crab), 2);
        EXPECT_TRUE(PassUntil([&] { return DistanceTo(crab) > 6; }, 1.5));
    }
}

TEST_F(EnemiesTest, TheSkeletonRisesTwice) {
    Handle<CharacterBridge> skeleton = AddEnemy(SKELETON, 8, {{StatType::move_speed, 0}});
    for (int life = 1; life <= 2; ++life) {
        Hit(*skeleton, 1000);
        PassFrame();
        PassFrame();
        ASSERT_TRUE(skeleton);
        EXPECT_LT(skeleton->CharacterStatsBridge->GetCurrentHealthPercent(), 0.4f);
        EXPECT_TRUE(
            PassUntil([&] { return skeleton->CharacterStatsBridge->GetCurrentHealthPercent() == 1; }, 7));
        Pass(0.1);
    }
    Hit(*skeleton, 1000);
    EXPECT_TRUE(PassUntil([&] { return !skeleton; }, 0.1));

    skeleton = AddEnemy(SKELETON, 8);  // the same object from the pool, in its next life
    Hit(*skeleton, 1000);
    Pass(0.1);
    ASSERT_TRUE(skeleton);
    Hit(*skeleton, 1000);  // a hit on the bones removes the skeleton for good
    EXPECT_TRUE(PassUntil([&] { return !skeleton; }, 0.1));
}

TEST_F(EnemiesTest, TheWormDigsUntilItArrivesOrAnExplosionHitsIt) {
    CharacterBridge& worm = AddEnemy(WORM, 5, {{StatType::dmg_reduction, 0}});
    Pass(0.5);
    EXPECT_TRUE(mode->enemiesInAttackRange.empty());
    Hit(worm, 5);
    EXPECT_EQ(worm.CharacterStatsBridge->GetCurrentHealthPercent(), 1);
    EXPECT_TRUE(PassUntil([&] { return !worm.IsDig(); }));
    EXPECT_LT(DistanceTo(worm), 2);
    EXPECT_TRUE(PassUntil([&] { return HeroHealth() < 100; }));

    CharacterBridge& other = AddEnemy(WORM, 8);
    Pass(0.2);
    Hit(other, 5, TypeDame::All);
    Pass(0.6);
    EXPECT_FALSE(other.IsDig());
    EXPECT_GT(DistanceTo(other), 6);

    CharacterBridge& frozen = AddEnemy(WORM, 8);
    Pass(0.2);
    Hit(frozen, 5, TypeDame::All);
    Pass(0.2);
    DamageTransfer ice(1, false, Hero(), frozen, true, TypeDame::Normal);
    WeaponEffectBehaviours({{WeaponEffectType::FREEZE, 1}}, ice).ApplyEffectWhenDealDamage(frozen);
    Pass(1.5);
    EXPECT_FALSE(frozen.GetObject().FindObject("fxDig")->IsActive()) << "it walks above the ground";
}

TEST_F(EnemiesTest, IceKillsTheBatAtOnce) {
    Handle<CharacterBridge> bat = AddEnemy(BAT, 6);
    DamageTransfer hit(1, false, Hero(), bat, true, TypeDame::Normal);
    WeaponEffectBehaviours({{WeaponEffectType::FREEZE, 1}}, hit).ApplyEffectWhenDealDamage(*bat);
    EXPECT_FALSE(bat);
    EXPECT_TRUE(mode->enemies.empty());
}

TEST_F(EnemiesTest, TheSnowmansBallFreezesAWeapon) {
    int frozen = 0;
    auto subscription = WorldMessenger::Sub<GameplayScope, FreezeWeaponMessage>(
        [&](const FreezeWeaponMessage&) { ++frozen; });
    AddEnemy(SNOWMAN, 6);
    EXPECT_TRUE(PassUntil([&] { return HeroHealth() < 100; }));
    EXPECT_EQ(frozen, 1);
    Hero().CharacterStatsBridge->AllStats().ReplaceStat(StatType::dodge_change, 1);
    Pass(8);
    EXPECT_EQ(frozen, 1) << "the hero has dodged the next ball";
}

TEST_F(EnemiesTest, ABossCallsHelpersAsLongAsTheHeroLives) {
    constexpr int variant = 1, helper = 2;  // players with other variants have other helpers
    const auto& table = Single<Tables>().Load<EnemyConfigData>();
    const_cast<EnemyBossConfig&>(table.GetEnemyBossConfig(variant, OGRE)).minionId = helper;
    Single<FeatureCalls>().GetGamePlayConfig = [] { return variant; };
    std::vector<int> helpers;
    auto subscription = WorldMessenger::Sub<SpawnMinionsMessage>(
        [&](const SpawnMinionsMessage& call) { helpers = call.minionsSpawn; });
    AddEnemy(OGRE, 8);
    Pass(9.9);
    EXPECT_TRUE(helpers.empty());
    Pass(0.2);
    EXPECT_EQ(helpers, std::vector({helper}));
    helpers.clear();
    Hero().CharacterStatsBridge->SetHealthToDeath();
    Pass(11);
    EXPECT_TRUE(helpers.empty());
}

// Helpers that catch every throw and armour that never breaks could make a fight endless. So a boss gets
// stronger.
TEST_F(EnemiesTest, ABossGetsStrongerInALongFight) {
    CharacterBridge& boss = AddEnemy(OGRE, 3);
    float attack = boss.CharacterStatsBridge->GetCurrentAttack();
    auto holdFor = [&](int seconds) {
        for (int second = 0; second < seconds; ++second) {
            Hero().CharacterStatsBridge->ChangeDefense(100);
            Pass(1);
        }
        return boss.CharacterStatsBridge->GetCurrentAttack();
    };
    EXPECT_EQ(holdFor(115), attack) << "most fights are over long before";
    EXPECT_EQ(holdFor(10), attack * 1.5f);
    EXPECT_EQ(holdFor(10), attack * 2);
    EXPECT_EQ(Lost(boss), 0);
}

TEST_F(EnemiesTest, ABossCannotBeHitBeforeItHasLanded) {
    CharacterBridge& boss = AddEnemy(OGRE, 10);
    Vector2 landing = mode->bossLandingPoint->WorldPosition();
    static_cast<EnemyBossBehaviour*>(boss.CharacterBehaviour)->JumpIn(landing);
    Fight({{BOW, 0}});
    Pass(1.1);
    Hit(boss, 50);
    EXPECT_LT(Distance(boss.Place(), landing), 0.01f);
    EXPECT_TRUE(mode->enemiesInAttackRange.empty());
    EXPECT_EQ(Lost(boss), 0);
    Pass(0.5);
    EXPECT_LT(boss.Place().x, landing.x);
    EXPECT_TRUE(PassUntil([&] { return Lost(boss) > 0; }, 3));
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(EnemiesTest, TheBossHealthBarShowsFromTheAnnouncementUntilTheBossDies) {
    Single<Templates>().Load(R"({"boss_bar_of_test": {
        "active": false, "Rect": {}, "DrawGroup": {}, "ProgressBar": {"fill": "fill"},
        "BossHealthBar": {"slider": "boss_bar_of_test"}, "children": [{"id": "fill", "Rect": {}}]}})",
                             "test");
    Object& bar = Instantiate(*Single<Templates>().Find("boss_bar_of_test"));
    mode->BossHealthBar = bar.Find<BossHealthBar>();
    int defeated = 0;
    auto subscription =
        WorldMessenger::Sub<BossDefeatedMessage>([&](const BossDefeatedMessage&) { ++defeated; });
    CharacterBridge& boss = AddEnemy(OGRE, 8, {{StatType::dmg_reduction, 0}});
    EXPECT_FALSE(bar.IsActive());
    WorldMessenger::Pub(ShowBossHealthMessage{});
    EXPECT_TRUE(bar.IsActive());
    Hit(boss, 60);
    Pass(0.6);
    EXPECT_FLOAT_EQ(bar.Find<ProgressBar>()->Value(), 0.5f);
    Hit(boss, 100);
    Hit(boss, 100);
    Pass(0.6);
    EXPECT_EQ(bar.Find<ProgressBar>()->Value(), 0);
    Pass(1.3);
    EXPECT_FALSE(bar.IsActive());
    EXPECT_EQ(defeated, 1);
}

TEST_F(EnemiesTest, TheScrapLordsDeathHurtsTheHeroAndOtherEnemies) {
    CharacterBridge& lord = AddEnemy(SCRAP_LORD, 2);
    CharacterBridge& rat = AddEnemy(1, 3, {{StatType::health, 100}, {StatType::move_speed, 0}});
    Hit(lord, 10000);
    Pass(0.3);
    EXPECT_EQ(HeroHealth(), 89);
    EXPECT_EQ(rat.CharacterStatsBridge->GetCurrentHealth(), 89);
}

TEST_F(EnemiesTest, AHypnotisedEnemyWalksOffWithoutAttacking) {
    CharacterBridge& rat = AddEnemy(1, 1);
    Vector2 end = Hero().Place() + Vector2{6, 0};
    bool isGone = false;
    static_cast<EnemyBehaviour*>(rat.CharacterBehaviour)->HypnosisEnemy(end, [&](CharacterBridge&) {
        isGone = true;
    });
    EXPECT_TRUE(PassUntil([&] { return isGone; }, 4));
    EXPECT_EQ(HeroHealth(), 100);
    EXPECT_NEAR(Distance(rat.Place(), end), 0, 0.01f);
}

}
