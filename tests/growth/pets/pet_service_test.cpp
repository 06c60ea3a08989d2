#include "growth/pets/pet_service.h"

#include "growth/power/effect_service.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

class PetServiceTest : public PlayerTest {
public:
    PetServiceTest() : PlayerTest({RegisterPets}) { Start(); }

    PetService& pets = PlayerService::PetService();
    MoneyService& money = PlayerService::MoneyService();
};

TEST_F(PetServiceTest, SummonedForEggsOrNotAtAll) {
    int before = pets.GetPlayerPetSummon().PetSummonerLevel;
    auto owned = [&] {
        int count = 0;
        for (const ResourceItem& pet : pets.GetRewardsPet(18)) count += pets.GetPetLevel(pet.Id) > 0;
        return count;
    };
    money.SetMoney(MoneyType::egg, 14);
    pets.SummonPets(15, 15, 0);
    EXPECT_EQ(money.GetMoney(MoneyType::egg), 14) << "one egg is missing";
    money.SetMoney(MoneyType::egg, 20);
    pets.SummonPets(15, 15, 0);
    EXPECT_EQ(money.GetMoney(MoneyType::egg), 5);
    EXPECT_GT(owned(), 0);
    EXPECT_GE(pets.GetPlayerPetSummon().PetSummonerLevel, before);
}

TEST_F(PetServiceTest, StandsInOneSlotAndStrengthensTheHero) {
    pets.SetLevelPet(16, 5);
    pets.SetLevelPet(12, 5);
    float without = PlayerService::PowerService().currentPower;
    pets.EquipPet(0, 16);
    pets.EquipPet(1, 16);
    EXPECT_EQ(pets.GetSlotOfPet(16), 1);
    EXPECT_EQ(pets.GetPetsEquipped().size(), 1u);
    EXPECT_FALSE(PlayerService::EffectService().GetEffectData(EffectTarget::hero).empty());
    EXPECT_GE(PlayerService::PowerService().currentPower, without);
    CapturedLog log;
    pets.AddPet(999, 1, true);
    EXPECT_NE(log.Text(), "") << "nobody knows this one";
    PlayerService::ReloadData();
    EXPECT_EQ(pets.GetSlotOfPet(16), 1);
}

}
