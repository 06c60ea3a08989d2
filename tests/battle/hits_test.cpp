#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/arms/weapon_effect.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/shots/player_bullet.h"
#include "battle/weapons/weapon_service.h"
#include "tests/battle/battle_fixture.h"
#include "words/money_drop_message.h"

namespace {

constexpr int RAT = 1, OGRE = 31;

class HitsTest : public BattleTest {
public:
    // Adds an enemy that does not move and survives many hits.
    CharacterBridge& AddDummy(float distance, std::vector<StatData> changes = {}) {
        changes.insert(changes.begin(), {{StatType::health, 1000}, {StatType::move_speed, 0}});
        return AddEnemy(RAT, distance, changes);
    }
    CharacterStatsBridge& HeroStats() { return *Hero().CharacterStatsBridge; }
};

// ---- one hit ----

TEST_F(HitsTest, ReductionAndArmourLowerTheDamage) {
    struct Case {
        std::vector<StatData> stats;
        float damage, lost, armor;
    };
    for (const Case& hit : std::vector<Case>{
             {{}, 10, 10, 0},
             {{{StatType::dmg_reduction, 0.5f}}, 10, 5, 0},
             {{{StatType::dmg_reduction, 0.9f}}, 1, 1, 0},  // at least 1
             {{{StatType::defense, 50}}, 30, 0, 20},
             {{{StatType::defense, 50}}, 80, 30, 0},
         }) {
        CharacterBridge& enemy = AddDummy(6, hit.stats);
        DamageTransfer transfer(hit.damage, false, Hero(), enemy, true, TypeDame::Normal);
        float expected = enemy.CharacterStatsBridge->GetPredictionHealth();
        EXPECT_TRUE(enemy.CharacterDamageBridge->TakeDamage(transfer));
        transfer.Settle();
        EXPECT_EQ(Lost(enemy), hit.lost);
        EXPECT_EQ(enemy.CharacterStatsBridge->GetCurrentHealth(), expected);
        EXPECT_EQ(enemy.CharacterStatsBridge->GetDefense(), hit.armor);
    }
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(HitsTest, MirrorArmourSendsItsShareBack) {
    CharacterBridge& enemy = AddDummy(2);
    HeroStats().ChangeDefense(40);
    HeroStats().SetValueMirrorArmor(0.5f);
    Hero().CharacterDamageBridge->TakeDamage(
        DamageTransfer(70, false, enemy, Hero(), false, TypeDame::Normal));
    EXPECT_EQ(HeroStats().GetCurrentHealth(), 70);
    EXPECT_EQ(Lost(enemy), 20);
}

TEST_F(HitsTest, CriticalHitsAreStrongerByChance) {
    HeroStats().AllStats().ReplaceStat(StatType::critical_chance, 1);
    EXPECT_EQ(HeroStats().GetAttackCalculated(10, true, true).damage, 15);
    EXPECT_EQ(HeroStats().GetAttackCalculated(10, false, true).damage, 10);
    HeroStats().AllStats().ReplaceStat(StatType::critical_chance, 0);
    EXPECT_FALSE(HeroStats().GetAttackCalculated(10, true, true).isCritical);
}

TEST_F(HitsTest, ADodgedHitDoesNoDamageAndMayKillTheAttacker) {
    Handle<CharacterBridge> enemy = AddDummy(2);
    HeroStats().AllStats().ReplaceStat(StatType::dodge_change, 1);
    Hero().CharacterBuffSpecialStatsBridge->bonuses.IsCounterStrike = true;
    Hero().CharacterDamageBridge->TakeDamage(
        DamageTransfer(70, false, enemy, Hero(), false, TypeDame::Normal));
    EXPECT_EQ(HeroStats().GetCurrentHealth(), 100);
    EXPECT_FALSE(enemy);
}

TEST_F(HitsTest, HealingHasNoEffectAfterTheDeathIsReported) {
    HeroStats().SetHealthToDeath();
    PassFrame();
    HeroStats().RegenHealthByAttack(50);
    HeroStats().CursedHealth(5);
    EXPECT_TRUE(HeroStats().IsDead());
    Hero().OnCharacterRevive();
    EXPECT_EQ(HeroStats().GetCurrentHealth(), 100);
}

TEST_F(HitsTest, TheHeroCannotDieOnTheWayToTheNextWave) {
    for (bool isFighting : {false, true}) {
        mode->SetFight(isFighting);
        DamageTransfer lateShot(500, false, AddDummy(2), Hero(), false, TypeDame::Normal);
        Hero().CharacterDamageBridge->TakeDamage(lateShot);
        PassFrame();
        EXPECT_EQ(HeroStats().IsDead(), isFighting);
    }
}

// ---- throws ----

TEST_F(HitsTest, EveryWeaponAttacksShieldsOrHealsAsItsTypeSays) {
    for (const WeaponConfig& weapon : Single<Tables>().Load<WeaponConfigData>().weaponConfigs) {
        CharacterBridge& enemy = AddDummy(5);
        HeroStats().ChangePercentHealth(0.5f);
        HeroStats().ResetDefense();
        Fight({{weapon.id, 0}});
        EXPECT_TRUE(PassUntil(
            [&] {
                switch (weapon.weaponType) {
                    case WeaponType::ATTACK: return Lost(enemy) > 0;
                    case WeaponType::DEFENSE: return HeroStats().GetDefense() > 0;
                    case WeaponType::OTHER: return HeroStats().GetCurrentHealth() > 50;
                }
                return false;
            },
            4))
            << weapon.id;
        mode->StopAttack();
        mode->weaponManager.DespawnWeapon();
        mode->WeaponEffectManager.DespawnAllEffect();
        mode->ClearAllEnemies();
        Pass(2);
    }
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(HitsTest, StraightThrowsHitTheAllowedNumberOfEnemies) {
    constexpr int boomerang = 6;
    auto& bonuses = Hero().CharacterBuffSpecialStatsBridge->bonuses;
    bonuses.NumberTargetWeaponStraightThrow = 2;
    bonuses.PercentDameToTargetThrowBehind = 0.5f;
    HeroStats().AllStats().ReplaceStat(StatType::critical_chance, 0);
    HeroStats().AllStats().ReplaceStat(StatType::attack, 4);
    std::vector<CharacterBridge*> row = {&AddDummy(6), &AddDummy(7), &AddDummy(8)};
    Fight({{boomerang, 0}});
    for (float throws : {1, 2}) {
        PassUntil([&] { return Lost(*row[1]) >= 13 * throws; });
        Pass(0.3);
        EXPECT_EQ(Lost(*row[0]), 26 * throws);
        EXPECT_EQ(Lost(*row[1]), 13 * throws);
        EXPECT_EQ(Lost(*row[2]), 0);
    }
}

TEST_F(HitsTest, AnExplosionHitsAllAroundItsTarget) {
    constexpr int bomb = 12;
    HeroStats().AllStats().ReplaceStat(StatType::critical_chance, 0);
    HeroStats().AllStats().ReplaceStat(StatType::attack, 2);
    CharacterBridge& target = AddDummy(4);
    CharacterBridge& beside = AddDummy(4.8f);
    CharacterBridge& away = AddDummy(9);
    Fight({{bomb, 0}});
    PassUntil([&] { return Lost(target) > 0; });
    Pass(0.3);
    EXPECT_EQ(Lost(target), 22);
    EXPECT_EQ(Lost(beside), 11);
    EXPECT_EQ(Lost(away), 0);
    EXPECT_EQ(target.CharacterStatsBridge->GetPredictionHealth(), 978);
}

TEST_F(HitsTest, AnExplosionIsNoStrongerWithoutItsTarget) {
    constexpr int bomb = 12;
    HeroStats().AllStats().ReplaceStat(StatType::critical_chance, 0);
    HeroStats().AllStats().ReplaceStat(StatType::attack, 2);
    CharacterBridge& beside = AddDummy(4.05f);
    Handle<CharacterBridge> target = AddDummy(4);
    Fight({{bomb, 0}});
    PassUntil([&] { return mode->GetObject().FindInChildren<PlayerBullet>() != nullptr; });
    target->CharacterStatsBridge->SetHealthToDeath();
    PassUntil([&] { return Lost(beside) > 0; }, 1);
    EXPECT_FALSE(target);
    EXPECT_EQ(Lost(beside), 11);
}

TEST_F(HitsTest, AHitWithANewTargetIsExpectedOnce) {
    constexpr int cleaver = 2;
    CharacterBridge& enemy = AddDummy(5);
    Fight({{cleaver, 0}});
    Pass(0.15);
    mode->StopAttack();  // during the throw: the weapon stays ready, and the hero throws it again
    PassUntil([&] { return Lost(enemy) > 0; }, 4);
    mode->StopAttack();
    mode->weaponManager.DespawnWeapon();
    Pass(2);
    EXPECT_EQ(enemy.CharacterStatsBridge->GetPredictionHealth(), 1000 - Lost(enemy));
}

// ---- what else weapons do ----

TEST_F(HitsTest, PoisonHitsSixTimesAndEndsWithItsTarget) {
    CharacterBridge& enemy = AddDummy(6);
    WeaponEffect::Apply(PoisonEffect::Of(5), enemy, Hero());
    EXPECT_TRUE(enemy.CharacterEffectBridge->FindEffectWeapon(WeaponEffectType::POISON));
    Pass(6);
    EXPECT_NEAR(Lost(enemy), 30, 5);
    EXPECT_FALSE(enemy.CharacterEffectBridge->FindEffectWeapon(WeaponEffectType::POISON));

    Handle<CharacterBridge> weak = AddDummy(7, {{StatType::health, 4}});
    Hero().CharacterBuffSpecialStatsBridge->bonuses.IsPoisionSpread = true;
    WeaponEffect::Apply(PoisonEffect::Of(5), *weak, Hero());
    PassUntil([&] { return !weak; });
    EXPECT_TRUE(enemy.CharacterEffectBridge->FindEffectWeapon(WeaponEffectType::POISON));
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(HitsTest, PoisonKillsOnlyWeakTargets) {
    Hero().CharacterBuffSpecialStatsBridge->bonuses.PercentHealthToPoisonKill = 0.3f;
    Handle<CharacterBridge> weak = AddDummy(6), healthy = AddDummy(7);
    weak->CharacterStatsBridge->ChangePercentHealth(0.3f);
    healthy->CharacterStatsBridge->ChangePercentHealth(0.4f);
    for (auto& enemy : {weak, healthy}) WeaponEffect::Apply(PoisonEffect::Of(5), *enemy, Hero());
    Pass(1);
    EXPECT_FALSE(weak);
    ASSERT_TRUE(healthy);
    EXPECT_EQ(healthy->CharacterStatsBridge->GetCurrentHealth(), 395);
}

TEST_F(HitsTest, IceStopsAnEnemyForAWhile) {
    CharacterBridge& enemy = AddEnemy(RAT, 6);
    Pass(0.2);
    WeaponEffect::Apply({.type = WeaponEffectType::FREEZE, .duration = 1}, enemy, Hero());
    Pass(0.1);
    Vector2 place = enemy.Place();
    Pass(0.7);
    EXPECT_EQ(enemy.Place(), place);
    EXPECT_TRUE(PassUntil([&] { return enemy.Place().x < place.x - 0.5f; }, 2));
}

// With the right relic, slowed enemies also take more damage.
TEST_F(HitsTest, ASlowTakesPartOfTheSpeedForAWhile) {
    CharacterBridge& enemy = AddEnemy(RAT, 8);
    Hero().CharacterBuffSpecialStatsBridge->bonuses.effectBonusDame[WeaponEffectType::SLOW] = 0.5f;
    float speed = enemy.CharacterStatsBridge->GetStat(StatType::move_speed);
    WeaponEffect::Apply({.type = WeaponEffectType::SLOW, .value = 0.5f, .duration = 1}, enemy, Hero());
    EXPECT_EQ(enemy.CharacterStatsBridge->GetStat(StatType::move_speed), speed / 2);
    EXPECT_EQ(enemy.CharacterDamageBridge->GetDamageTaken(10), 15);
    Pass(1.2);
    EXPECT_EQ(enemy.CharacterStatsBridge->GetStat(StatType::move_speed), speed);
    EXPECT_EQ(enemy.CharacterDamageBridge->GetDamageTaken(10), 10);
}

TEST_F(HitsTest, OtherEffectsHappenAtOnce) {
    CharacterBridge& enemy = AddDummy(5);
    DamageTransfer hit(100, false, Hero(), enemy, true, TypeDame::Normal);
    int coins = 0;
    auto subscription =
        WorldMessenger::Sub<MoneyDropMessage>([&](const MoneyDropMessage& drop) { coins += drop.valueEarn; });
    HeroStats().ChangePercentHealth(0.5f);
    WeaponEffectBehaviours behaviours({{WeaponEffectType::LIFE_STEAL, 0.2f},
                                       {WeaponEffectType::COIN, 2.9f},
                                       {WeaponEffectType::PUSH_BACK, 2},
                                       {WeaponEffectType::CURSED, 0.9f}},
                                      hit);
    float place = enemy.Place().x;
    behaviours.ApplyEffectWhenDealDamage(enemy);
    EXPECT_EQ(HeroStats().GetCurrentHealth(), 70);
    EXPECT_EQ(coins, 2);
    CharacterBridge& boss = AddEnemy(OGRE, 6, {{StatType::move_speed, 0}});
    behaviours.ApplyEffectWhenDealDamage(boss);
    Pass(1.2);
    EXPECT_NEAR(enemy.Place().x, place + 2, 0.2f);
    EXPECT_EQ(boss.Place().x, Hero().Place().x + 6) << "bosses cannot be pushed";
    behaviours.ApplyEffectWhenUse(Hero());
    EXPECT_EQ(HeroStats().GetCurrentHealth(), 1);  // a curse never kills
}

// ---- bonuses that run on a fighter ----

TEST_F(HitsTest, ABonusStacksAndCanBeRemoved) {
    constexpr int source = 7;
    CharacterEffectBridge& effects = *Hero().CharacterEffectBridge;
    EffectData health(EffectType::stat_change, 0.1f, CalculationType::multiply_add, EffectTarget::hero, 2, 0,
                      static_cast<int>(StatType::health), true, 3, 0);
    HeroStats().ChangePercentHealth(0.5f);
    HeroStats().ChangeDefense(40);
    for (int time = 0; time < 4; ++time) effects.ActiveEffect(health, source);
    EXPECT_NEAR(HeroStats().GetMaxHealth(), 130, 0.01f);
    EXPECT_NEAR(HeroStats().GetCurrentHealth(), 65, 0.01f);
    EXPECT_EQ(HeroStats().GetDefense(), 40);
    Pass(2.1);
    EXPECT_EQ(HeroStats().GetMaxHealth(), 100);
    EXPECT_EQ(HeroStats().GetCurrentHealth(), 50);
    EXPECT_EQ(HeroStats().GetDefense(), 40);
}

TEST_F(HitsTest, EveryKindOfBonusIsUndoneWhenItEnds) {
    constexpr int source = 7;
    CharacterEffectBridge& effects = *Hero().CharacterEffectBridge;
    auto& bonuses = Hero().CharacterBuffSpecialStatsBridge->bonuses;
    for (int type = 0; type <= static_cast<int>(EffectType::bonus_dame_only_character); ++type) {
        effects.ActiveEffect(EffectData::Lasting(static_cast<EffectType>(type), 1, CalculationType::add, 2),
                             source);
    }
    EXPECT_EQ(bonuses.NumberBlast, 2);
    EXPECT_EQ(bonuses.killEnemyToHeal.size(), 1u);
    EXPECT_EQ(HeroStats().HealingRate(), 2);
    effects.RemoveAllEffect();
    EXPECT_EQ(bonuses.NumberBlast, 1);
    EXPECT_EQ(bonuses.NumberTargetWeaponStraightThrow, 1);
    EXPECT_TRUE(bonuses.killEnemyToHeal.empty());
    EXPECT_EQ(HeroStats().HealingRate(), 1);
    EXPECT_EQ(HeroStats().DameTaken(), 1);
    EXPECT_EQ(HeroStats().GetStat(StatType::attack), 1);
}

TEST_F(HitsTest, EnoughKillsHealTheHero) {
    for (auto [kills, share] : {std::pair(3, 0.1f), {4, 0.02f}}) {  // of a relic; of a merchant's item
        Hero().CharacterEffectBridge->ActiveEffect(
            EffectData(EffectType::kill_enemy_to_heal, share, CalculationType::add, EffectTarget::hero,
                       EffectConstant::DURATION_ENDLESS, 0, kills, false, 0, 0),
            Hero().GetObject().InstanceId());
    }
    HeroStats().ChangePercentHealth(0.5f);
    for (float health : {50, 50, 60, 62, 62, 72}) {
        WorldMessenger::Pub(EnemyDieMessage{});
        EXPECT_EQ(HeroStats().GetCurrentHealth(), health);
    }
}

TEST_F(HitsTest, LootBonusesDrawTheirKindOfWeapon) {
    Stats hero;
    EXPECT_EQ(WeaponService::GetSpecialRandom(hero, {}), WeaponSpecial::None);
    hero.ReplaceStat(StatType::blast_loot, 1);  // weight of each of the three blast weapons
    int blasts = 0;
    for (int time = 0; time < 400; ++time) {
        if (WeaponService::GetSpecialRandom(hero, {}) == WeaponSpecial::Blast) ++blasts;
    }
    EXPECT_NEAR(blasts, 300, 40);
}

TEST_F(HitsTest, AFrozenWeaponCannotBeUsed) {
    constexpr int cleaver = 2;
    CharacterBridge& enemy = AddDummy(5);
    Fight({{cleaver, 0}});
    mode->weaponManager.FreezeWeapon();
    Pass(2.9);
    EXPECT_EQ(Lost(enemy), 0);
    EXPECT_TRUE(PassUntil([&] { return Lost(enemy) > 0; }, 2));
}

// Ice on a weapon during its throw does not shorten the cooldown.
TEST_F(HitsTest, AWeaponThrowsAgainOnlyAfterItsCooldown) {
    constexpr int cleaver = 2;
    constexpr float coolDown = 2, ice = 3;
    CharacterBridge& enemy = AddDummy(5);
    HeroStats().AllStats().ReplaceStat(StatType::critical_chance, 0);
    for (bool isFrozen : {false, true}) {
        SCOPED_TRACE(isFrozen);
        Fight({{cleaver, 0}});
        std::vector<double> throws;
        float lost = Lost(enemy);
        for (double seconds = 0; seconds < 12; seconds += FRAME) {
            if (isFrozen && seconds < 0.1 && seconds + FRAME >= 0.1) mode->weaponManager.FreezeWeapon();
            PassFrame();
            if (Lost(enemy) > std::exchange(lost, Lost(enemy))) throws.push_back(seconds);
        }
        ASSERT_GE(throws.size(), 3u);
        for (size_t index = 1; index < throws.size(); ++index) {
            double rest = coolDown + (isFrozen && index == 1 ? ice - 0.5f : 0);
            EXPECT_GE(throws[index] - throws[index - 1], rest) << index;
        }
        mode->StopAttack();
        mode->weaponManager.DespawnWeapon();
        Pass(2);
    }
}

}
