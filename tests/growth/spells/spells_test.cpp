#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "growth/gear/gear_service.h"
#include "growth/spells/spell_manager.h"
#include "tests/battle/battle_fixture.h"
#include "tests/battle/battle_picture.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/player/player_fixture.h"
#include "tests/stat_effect.h"

namespace {

constexpr int RAT = 1;

class SpellBattleLooks : public BattleOf<PlayerTest> {
public:
    SpellBattleLooks() : BattleOf({RegisterGear, RegisterSpells}) {
        Start();
        Hero().CharacterStatsBridge->AllStats().ReplaceStat(StatType::critical_chance, 0);
    }

    // Equips this book, opens the battle and begins its first wave.
    void Open(int book, GearRarity rarity = GearRarity::uncommon) {
        GearService& gear = PlayerService::GearService();
        gear.EarnGear(book, rarity, 0, GearType::spell_book);
        gear.EquipGear(gear.GetOwnedGears(GearType::spell_book).back());
        mode->InitializeCompanions().Result();
        mode->ForEachCompanion(&BattleCompanion::HandleOnFight);
    }
    void Close() { mode->ForEachCompanion(&BattleCompanion::DeSpawn); }
    // Returns null if the hero has brought no spell.
    SpellBase* Spell() {
        for (SpellBase* spell : Single<Scene>().Root().FindAll<SpellBase>()) {
            if (spell->GetObject().IsActive()) return spell;
        }
        return nullptr;
    }
    // Counts the objects that spells have put on the field.
    int CountCasts() {
        return static_cast<int>(
            std::ranges::count_if(Single<Scene>().Root().FindAll<SpellCast>(),
                                  [](const SpellCast* cast) { return cast->GetObject().IsActive(); }));
    }
};

TEST_F(SpellBattleLooks, EachSpellHasItsEffect) {
    using enum WeaponEffectType;
    struct Case {
        int id;
        float seconds;  // seconds after one cast
        // Health lost by the near enemy, by the one beside it, and by the far one, which has the most health.
        // If the target is random, there is only the first enemy.
        std::vector<float> lost;
        WeaponEffectType effect = NONE;  // on each enemy that was hit
    };
    constexpr Vector2 places[] = {{4, 0}, {5, -0.8f}, {7.5f, 0.2f}};
    for (const Case& spell : std::vector<Case>{{1, 1, {25, 0, 0}, PUSH_BACK},
                                               {2, 2.5f, {4}},
                                               {3, 2, {11, 11, 11}},
                                               {4, 1, {0, 0, 28}, PUSH_BACK},
                                               {5, 0.4f, {13, 13, 0}},
                                               {6, 2.2f, {15, 15, 0}, SLOW},
                                               {7, 1.9f, {16}, FREEZE},
                                               {8, 0.4f, {0, 0, 0}},
                                               {8, 0.8f, {14, 14, 0}},
                                               {9, 2.5f, {12, 12, 12}},
                                               {9, 6.55f, {32, 32, 32}, POISON}}) {
        SCOPED_TRACE(fmt::format("spell {} after {} s", spell.id, spell.seconds));
        std::vector<CharacterBridge*> enemies;
        for (size_t index = 0; index < spell.lost.size(); ++index) {
            enemies.push_back(&AddDummy(RAT, places[index], index == 2 ? 2 * HEALTH : HEALTH));
        }
        PassFrame();  // the hero notices the enemies
        Open(spell.id);
        Spell()->spellConfig.spellSpecialRate = 1;
        PassFrame();
        Spell()->TriggerSpell();
        Pass(spell.seconds);
        for (size_t index = 0; index < enemies.size(); ++index) {
            CharacterBridge& enemy = *enemies[index];
            SCOPED_TRACE(index);
            EXPECT_EQ(Lost(enemy), spell.lost[index]);
            bool isHit = spell.lost[index] > 0;
            float pushed = enemy.Place().x - Hero().Place().x - places[index].x;
            EXPECT_EQ(pushed > 0.3f, isHit && spell.effect == PUSH_BACK);
            for (WeaponEffectType effect : {SLOW, FREEZE, POISON}) {
                EXPECT_EQ(enemy.CharacterEffectBridge->CountEffectWeapon(effect) > 0,
                          isHit && effect == spell.effect);
            }
        }
        Close();
        mode->ClearAllEnemies();
        Pass(2.1);  // a golem fades out
        EXPECT_EQ(CountCasts(), 0);
        EXPECT_FALSE(Spell());
    }
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(SpellBattleLooks, TheCooldownBeginsAfterACastAndWithEachWave) {
    Open(6);
    Pass(9.9);
    EXPECT_EQ(CountCasts(), 0);
    Pass(0.2);
    EXPECT_EQ(CountCasts(), 1);
    Pass(13);
    EXPECT_EQ(CountCasts(), 0) << "10 s to rest and 4 s for the whirlwind";
    Pass(1);
    EXPECT_EQ(CountCasts(), 1);
    mode->ForEachCompanion(&BattleCompanion::Stop);
    EXPECT_EQ(CountCasts(), 0);
    Pass(20);
    EXPECT_EQ(CountCasts(), 0);
    mode->ForEachCompanion(&BattleCompanion::HandleOnFight);
    Pass(9.9);
    EXPECT_EQ(CountCasts(), 0);
    Pass(0.2);
    EXPECT_EQ(CountCasts(), 1);
}

EffectData SpellBonus(SpellStatType stat, float value) {
    return EffectData::Lasting(EffectType::spell_stat_change, value, CalculationType::multiply_add,
                               ToNumber(stat));
}

TEST_F(SpellBattleLooks, BonusesRaiseOnlyTheStatsThatTheSpellHas) {
    using enum SpellStatType;
    GiveEffects({SpellBonus(spell_damage, 0.1f), SpellBonus(spell_damage, 0.2f),
                 SpellBonus(spell_atk_speed, 0.25f), SpellBonus(spell_duration, 0.5f),
                 SpellBonus(spell_double, 0.1f), SpellBonus(spell_bonus_projectile, 1.9f)});
    Open(2);
    const SpellConfigCsv& spell = Spell()->spellConfig;
    EXPECT_FLOAT_EQ(spell.spellDamage, 2.5f * 1.1f * 1.2f);
    EXPECT_FLOAT_EQ(spell.spellCooldown, 3.75f);
    EXPECT_EQ(spell.spellDuration, 0);
    EXPECT_FLOAT_EQ(spell.spellDouble, 0.1f);
    for (int battle = 0; battle < 2; ++battle) {
        for (int cast = 0; cast < 5; ++cast) Spell()->TriggerSpell();
        EXPECT_EQ(CountCasts(), 3) << "two fairies and one more, in every battle";
        Close();
        Open(2);
    }
}

TEST_F(SpellBattleLooks, BattlesContinueWithoutASpell) {
    Open(1, GearRarity::common);
    EXPECT_FALSE(Spell()) << "the lowest books have none";
    Single<ComponentTypes>().Register<Component>("Spell1");  // a component that cannot cast
    Open(1);
    EXPECT_THAT(faults.Text(), testing::HasSubstr("spell_1"));
    Pass(10);
    Close();
}

// The spell comes along to the field of the first stage, and is removed afterwards.
TEST_F(PlayedStage, ASpellIsRemovedWithItsBattle) {
    GearService& gear = PlayerService::GearService();
    gear.EarnGear(2, GearRarity::rare, 0, GearType::spell_book);
    gear.QuickEquip();
    PlayUntilPacking();
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    auto isCast = [] { return Single<Scene>().Root().FindInChildren<SpellCast>(); };
    EXPECT_TRUE(game.PassUntil(isCast));
    Single<GameplayModeController>().CloseGameplayMode(true);
    game.Pass(1);
    for (const SpellCast* cast : Single<Scene>().Root().FindAll<SpellCast>()) {
        EXPECT_FALSE(cast->GetObject().IsActive());
    }
    EXPECT_EQ(log.Text(), "");
}

// PICTURE=spell_3 ./test BattleLooks draws the third spell at work.
TEST_F(SpellBattleLooks, Picture) {
    int id = BattlePicture::Wished("spell");
    if (!id) GTEST_SKIP();
    BattlePicture picture;
    mode->mapManager->Initialize("bg_1");
    AddDummy(3, {4.2f, 0.9f});
    AddDummy(2, {5, -0.9f});
    AddDummy(6, {6.6f, 0});
    AddDummy(5, {7.9f, -0.8f});
    Open(id);
    PassFrame();
    Spell()->TriggerSpell();
    if (id == 2) Spell()->TriggerSpell();
    constexpr double moments[] = {0.2, 1.7, 0.8, 0.35, 0.2, 1.6, 2, 0.6, 2.3};
    Pass(moments[id - 1]);
    picture.Save();
}

}
