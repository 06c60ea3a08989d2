#include "growth/pets/pet_service.h"
#include "tests/battle/battle_fixture.h"
#include "tests/player/player_fixture.h"

namespace {

constexpr int RAT = 1;

class PetBattle : public BattleOf<PlayerTest> {
public:
    PetBattle() : BattleOf({RegisterPets, RegisterPetBattle}) { Start(); }

    void Open(int petId, int level = 1) {
        pets.SetLevelPet(petId, level);
        pets.EquipPet(0, petId);
        mode->InitializeCompanions().Result();
    }
    void Begin() { mode->ForEachCompanion(&BattleCompanion::HandleOnFight); }

    PetService& pets = PlayerService::PetService();
};

TEST_F(PetBattle, WalksBesideTheHeroAndKillsARat) {
    Open(1);
    Handle<CharacterBridge> rat = AddEnemy(RAT, 8);
    Pass(4);
    EXPECT_EQ(rat->CharacterStatsBridge->GetCurrentHealthPercent(), 1) << "the fight has not begun";
    Begin();
    EXPECT_TRUE(PassUntil([&] { return !rat; }));
    EXPECT_EQ(faults.Text(), "");
}

}
