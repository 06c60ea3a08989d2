#include "engine/audio.h"
#include "growth/pets/battle/pet_base.h"
#include "growth/pets/pet_service.h"
#include "tests/battle/battle_fixture.h"
#include "tests/battle/battle_picture.h"
#include "tests/player/player_fixture.h"
#include "tests/stat_effect.h"

namespace {

constexpr int RAT = 1, BAT = 24, MOSQUITO = 25;
constexpr int SHOOTER = 1, DOG = 2, PENGUIN = 10, LION = 13, OCTOPUS = 15, PHOENIX = 16, UNICORN = 17;

class PetBattleLooks : public BattleOf<PlayerTest> {
public:
    PetBattleLooks() : BattleOf({RegisterPets, RegisterPetBattle}) { Start(); }

    // Opens the battle with this pet and begins the first wave.
    void Open(int petId, int level = 1) {
        pets.SetLevelPet(petId, level);
        pets.EquipPet(0, petId);
        mode->InitializeCompanions().Result();
        Begin();
    }
    void Begin() { mode->ForEachCompanion(&BattleCompanion::HandleOnFight); }
    void Stop() { mode->ForEachCompanion(&BattleCompanion::Stop); }
    void Close() { mode->ForEachCompanion(&BattleCompanion::DeSpawn); }

    template <class T>
    static std::vector<T*> Active() {
        std::vector<T*> all = Single<Scene>().Root().FindAll<T>();
        std::erase_if(all, [](const T* one) { return !one->GetObject().IsActive(); });
        return all;
    }
    static PetSkillEffectData& Skill() { return Active<PetBase>().front()->petSkillEffectData; }
    // Waits until the first attack has had its effect.
    void PassAttack(float seconds = 0.9f) { Pass(Skill().skillCooldown + seconds); }

    // Returns the hero's remaining health, or another stat.
    float OfHero(StatType stat) {
        const CharacterStatsBridge& hero = *Hero().CharacterStatsBridge;
        return stat == StatType::health ? hero.GetCurrentHealth() : hero.GetStat(stat);
    }

    PetService& pets = PlayerService::PetService();
};

TEST_F(PetBattleLooks, EachPetHasItsEffect) {
    using enum WeaponEffectType;
    using enum StatType;
    struct Case {
        int id;
        std::vector<float> lost;         // by the near enemy, then by the far one, which has more health
        WeaponEffectType effect = NONE;  // on each enemy that was hit
        StatType stat = none;            // of the hero
        float value = 0;
    };
    constexpr Vector2 places[] = {{4, 0}, {7.5f, 0.5f}};
    Hero().CharacterStatsBridge->OnStatEffectBuff(StatEffect(pet_cast_skill_chance, 1), true);
    for (const Case& pet : std::vector<Case>{{1, {5, 0}},
                                             {2, {0, 0}, NONE, attack, 1.08f},
                                             {3, {0, 0}, NONE, health, 53},
                                             {4, {4}},
                                             {5, {5, 0}},
                                             {6, {6, 0}, SLOW},
                                             {7, {5, 0}},
                                             {8, {0, 0}, NONE, defense, 5},
                                             {9, {5}},
                                             {10, {6, 0}, FREEZE},
                                             {11, {0, 0}, NONE, dmg_reduction, 0.08f},
                                             {12, {0, 10}},
                                             {13, {0, 0}, NONE, attack, 1.2f},
                                             {14, {0, 0}, NONE, critical_chance, 0.3f},
                                             {16, {207, 0}},
                                             {17, {0, 0}, FREEZE},
                                             {18, {14, 14}}}) {
        SCOPED_TRACE(fmt::format("pet {}", pet.id));
        std::vector<CharacterBridge*> enemies;
        for (size_t index = 0; index < pet.lost.size(); ++index) {
            enemies.push_back(&AddDummy(RAT, places[index], index == 0 ? HEALTH : 2 * HEALTH));
        }
        Hero().CharacterStatsBridge->ChangePercentHealth(0.5f);
        auto sounds = Single<AudioPlayer>().LastSounds();
        Open(pet.id);
        PassAttack();
        EXPECT_NE(Single<AudioPlayer>().LastSounds(), sounds) << "it is heard";
        for (size_t index = 0; index < enemies.size(); ++index) {
            SCOPED_TRACE(index);
            const CharacterBridge& enemy = *enemies[index];
            EXPECT_EQ(Lost(enemy), pet.lost[index]);
            EXPECT_EQ(enemy.CharacterStatsBridge->DameTaken(), pet.id == 7 ? 1.04f : 1);
            for (WeaponEffectType effect : {SLOW, FREEZE}) {
                bool isHit = pet.id == UNICORN || pet.lost[index] > 0;
                EXPECT_EQ(enemy.CharacterEffectBridge->CountEffectWeapon(effect) > 0,
                          isHit && effect == pet.effect);
            }
        }
        if (pet.stat != none) EXPECT_FLOAT_EQ(OfHero(pet.stat), pet.value);
        Close();
        EXPECT_THAT(Active<PetBase>(), testing::IsEmpty());
        EXPECT_THAT(Active<PetSkillTriggerEffect>(), testing::IsEmpty());
        mode->ClearAllEnemies();
    }
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(PetBattleLooks, ThePenguinsIceKillsFlyingEnemies) {
    Hero().CharacterStatsBridge->OnStatEffectBuff(StatEffect(StatType::pet_cast_skill_chance, 1), true);
    Open(PENGUIN);
    for (int id : {BAT, MOSQUITO}) {
        Handle<CharacterBridge> enemy = AddDummy(id, {4, 0});
        EXPECT_TRUE(PassUntil([&] { return !enemy; })) << id;
    }
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(PetBattleLooks, ThePetsLevelRaisesItsSkill) {
    CharacterBridge& enemy = AddDummy(RAT, {4, 0});
    Open(SHOOTER, PetConstant::PET_MAX_LEVEL);
    PassAttack();
    EXPECT_EQ(Lost(enemy), 9);
}

TEST_F(PetBattleLooks, ThePetsBonusLastsUntilTheNextWalkHasEnded) {
    AddDummy(RAT, {4, 0});
    Open(LION);
    PassAttack();
    EXPECT_FLOAT_EQ(OfHero(StatType::attack), 1.2f);
    Stop();
    mode->ForEachCompanion([](BattleCompanion& pet) { pet.ChangeToMove(true); });
    EXPECT_FLOAT_EQ(OfHero(StatType::attack), 1.2f);
    mode->ForEachCompanion([](BattleCompanion& pet) { pet.ChangeToMove(false); });
    EXPECT_FLOAT_EQ(OfHero(StatType::attack), 1);
    Pass(20);
    EXPECT_FLOAT_EQ(OfHero(StatType::attack), 1) << "it rests until the next wave";
}

TEST_F(PetBattleLooks, FireSpreadsFromAttackToAttack) {
    CharacterBridge& enemy = AddDummy(RAT, {4, 0});
    auto explosions = [&] {
        constexpr float left = 0.979f;  // the share of health that each explosion leaves
        return std::round(std::log(1 - Lost(enemy) / HEALTH) / std::log(left));
    };
    Open(PHOENIX);
    Pass(1.4);
    for (int sum : {1, 3, 6, 9}) {
        Pass(4.02);
        EXPECT_EQ(explosions(), sum);
    }
    Stop();
    Begin();
    PassAttack(1.4f);
    EXPECT_EQ(explosions(), 10);
}

TEST_F(PetBattleLooks, InTheCampaignEnemiesAreFinishedOffOrSentAway) {
    mode->canHypnosis = true;
    constexpr int boss = 31;
    Handle<CharacterBridge> rat = AddDummy(RAT, {4, 0});
    AddDummy(boss, {6, 0});
    Open(UNICORN);
    Skill().skillValueSpecial = 1;
    PassAttack(2);
    EXPECT_FALSE(rat);
    EXPECT_EQ(mode->enemies.size(), 1u) << "bosses just freeze, if at all";
    Close();
    Open(OCTOPUS);
    PassAttack();
    EXPECT_EQ(mode->enemies.size(), 1u) << "bosses stay";
    rat = AddEnemy(RAT, 4);
    PassAttack();
    EXPECT_EQ(mode->enemies.size(), 1u);
    EXPECT_EQ(mode->enemiesHypnosis.size(), 1u);
    EXPECT_TRUE(rat);
    EXPECT_TRUE(PassUntil([&] { return !rat; }));
    EXPECT_TRUE(mode->enemiesHypnosis.empty());
    EXPECT_EQ(faults.Text(), "");
}

TEST_F(PetBattleLooks, OtherPetsComeEvenIfOneCannotBeCreated) {
    pets.SetLevelPet(SHOOTER, 1);
    pets.EquipPet(1, SHOOTER);
    Single<ComponentTypes>().Register<Component>("PetNormal");
    Open(DOG);
    EXPECT_THAT(faults.Text(), testing::HasSubstr("pet_2"));
    EXPECT_EQ(Active<PetBase>().size(), 1u);
}

// PICTURE=pet_3 ./test BattleLooks draws the third pet at work.
TEST_F(PetBattleLooks, Picture) {
    int id = BattlePicture::Wished("pet");
    if (!id) GTEST_SKIP();
    BattlePicture picture;
    mode->canHypnosis = true;
    mode->mapManager->Initialize("bg_1");
    CharacterBridge& nearest = AddDummy(3, {4.2f, 0.9f});
    AddDummy(2, {5, -0.9f});
    AddDummy(6, {6.6f, 0});
    AddDummy(5, {7.9f, -0.8f});
    Hero().CharacterStatsBridge->ChangePercentHealth(0.5f);
    Open(id);
    bool isStraight = id == 6 || id == 10;
    PassAttack(0);
    if (id == OCTOPUS) nearest.CharacterStatsBridge->AllStats().ReplaceStat(StatType::move_speed, 1);
    Pass(id == OCTOPUS ? 1 : isStraight ? 0.27f : 0.45f);
    picture.Save();
}

}
