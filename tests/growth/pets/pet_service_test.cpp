#include "growth/pets/pet_service.h"

#include "economy/ads/ads_service.h"
#include "growth/power/effect_service.h"
#include "tests/captured_log.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

namespace {

class PetServiceTest : public PlayerTest {
public:
    PetServiceTest() : PlayerTest({RegisterAds, RegisterPets}) { Start(); }

    PetService& pets = PlayerService::PetService();
    MoneyService& money = PlayerService::MoneyService();
};

TEST_F(PetServiceTest, ASummonCostsItsFullPrice) {
    SeenWindows windows({"activity_not_enough_resource"});
    struct Case {
        int eggs, gems, eggsLeft, gemsLeft;
        size_t summoned;
    };
    for (auto [eggs, gems, eggsLeft, gemsLeft, summoned] :
         {Case{14, 59, 14, 59, 0}, {14, 60, 14, 0, 15}, {20, 60, 5, 60, 15}}) {
        SCOPED_TRACE(fmt::format("{} eggs, {} gems", eggs, gems));
        money.SetMoney(MoneyType::egg, eggs);
        money.SetMoney(MoneyType::gem, gems);
        EXPECT_EQ(pets.SummonPets(15, 15, 60).size(), summoned);
        EXPECT_EQ(money.GetMoney(MoneyType::egg), eggsLeft);
        EXPECT_EQ(money.GetMoney(MoneyType::gem), gemsLeft);
    }
    int owned = 0;
    for (const PlayerPet* pet : pets.GetPetsOwned()) owned += 1 + pet->Number;
    EXPECT_EQ(owned, 30);
}

TEST_F(PetServiceTest, APetIsInOneSlotOnlyAndStrengthensTheHero) {
    pets.SetLevelPet(16, 5);
    pets.SetLevelPet(12, 5);
    float without = PlayerService::PowerService().currentPower;
    pets.EquipPet(0, 16);
    pets.EquipPet(1, 16);
    EXPECT_EQ(pets.GetSlotOfPet(16), 1);
    EXPECT_EQ(pets.GetPetsEquipped().size(), 1u);
    EXPECT_FALSE(PlayerService::EffectService().GetEffectData(EffectTarget::hero).empty());
    EXPECT_GT(PlayerService::PowerService().currentPower, without);
    CapturedLog log;
    pets.AddPet(999, 1, true);
    EXPECT_NE(log.Text(), "") << "there is no such pet";
    PlayerService::ReloadData();
    EXPECT_EQ(pets.GetSlotOfPet(16), 1);
}

TEST_F(PetServiceTest, UpgradesSeveralLevelsForTheirTotalPrice) {
    constexpr int dragon = 18;
    pets.SetLevelPet(dragon, 1);
    money.SetMoney(MoneyType::pet_food, 25 + 35 + 45 + 54);
    EXPECT_EQ(pets.GetLevelCanUpgradeTo(dragon), 4);
    pets.UpgradePet(dragon, true);
    EXPECT_EQ(pets.GetPetLevel(dragon), 4);
    EXPECT_EQ(money.GetMoney(MoneyType::pet_food), 54) << "one less than the next step costs";
    pets.UpgradePet(dragon, false);
    EXPECT_EQ(pets.GetPetLevel(dragon), 4);
}

TEST_F(PetServiceTest, QuickEquipPutsTheBestPetsInTheSlotsEachOnlyOnce) {
    pets.CheatSummonPetLevel(6);  // opens all slots
    pets.SetLevelPet(1, 50);
    pets.SetLevelPet(16, 2);
    pets.EquipPet(2, 16);
    pets.QuickEquip();
    EXPECT_EQ(pets.GetIdPetEquipped(0), 16);
    EXPECT_EQ(pets.GetIdPetEquipped(1), 1);
    EXPECT_EQ(pets.GetIdPetEquipped(2), PetConstant::PET_NONE);
}

TEST_F(PetServiceTest, LockedTraitsStayThroughRolls) {
    constexpr int fox = 12, twoSlots = 3;
    pets.SetLevelPet(fox, 1);
    pets.CheatBuildPetLevel(twoSlots);
    money.SetMoney(MoneyType::spirit_stone, 60);
    money.SetMoney(MoneyType::ever_stone, 1);
    pets.ReRollTraits(fox);
    pets.UpdateTraits(fox);
    const PlayerPet& pet = *pets.GetPetOwned(fox);
    const float first = pet.CurrentTraits.Find(0)->StatValue, second = pet.CurrentTraits.Find(1)->StatValue;
    // The first slot was open during the roll, and is locked before the player takes the new traits.
    pets.ReRollTraits(fox);
    pets.LockUnlockTrait(fox, 0);
    EXPECT_FALSE(pets.CanLockTrait(fox)) << "one always stays open";
    pets.LockUnlockTrait(fox, 1);
    pets.UpdateTraits(fox);
    EXPECT_EQ(pet.CurrentTraits.Find(0)->StatValue, first);
    EXPECT_NE(pet.CurrentTraits.Find(1)->StatValue, second);
    EXPECT_EQ(money.GetMoney(MoneyType::ever_stone), 1);
    pets.ReRollTraits(fox);
    EXPECT_EQ(money.GetMoney(MoneyType::ever_stone), 0) << "the lock costs something";
    EXPECT_FALSE(pet.NewTraits.Contains(0));
}

TEST_F(PetServiceTest, VideosBringMoreEachTimeButOnlySomeADay) {
    WatchedVideos videos;
    PlayerService::AdsService().InitializeMaxSdk({});
    Live(1);
    std::vector<int> counts;
    Subscriptions subscriptions;
    WorldMessenger::Sub<SummonPetMessage>([&](const SummonPetMessage& message) {
        counts.push_back(message.summonCount);
    }).AddTo(subscriptions);
    for (int tap = 0; tap < 3; ++tap) {
        pets.SummonPetsByAds();
        Live(1);
    }
    EXPECT_EQ(counts, (std::vector{5, 6}));
    EXPECT_EQ(videos.count, 2);
    PlayerService::ReloadData();
    EXPECT_TRUE(pets.ReachMaxAdSummonPetToday()) << "it was saved";
}

TEST_F(PetServiceTest, TheSummonerCanGainLevelsDuringASummon) {
    std::vector<std::string> heard;
    Subscriptions subscriptions;
    WorldMessenger::Sub<LevelUpSummonPetMessage>([&](const LevelUpSummonPetMessage& message) {
        heard.push_back(fmt::format("level {}", message.newLevel));
    }).AddTo(subscriptions);
    WorldMessenger::Sub<SummonPetMessage>([&](const SummonPetMessage& message) {
        heard.push_back(fmt::format("{} pets, {} since", message.summonCount, message.totalSummon));
    }).AddTo(subscriptions);
    pets.GetSummonPets(150);
    EXPECT_EQ(heard, (std::vector<std::string>{"level 2", "level 3", "150 pets, 0 since"}));
}

}
