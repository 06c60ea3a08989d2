#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "growth/pets/battle/pet_base.h"
#include "growth/pets/pet_service.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/stat_effect.h"

namespace {

constexpr int DRAGON = 18;

class PetStage : public PlayedStage {
public:
    static PetBase* FindPet() {
        for (PetBase* pet : Single<Scene>().Root().FindAll<PetBase>()) {
            if (pet->GetObject().IsActive()) return pet;
        }
        return nullptr;
    }
};

TEST_F(PetStage, TheChosenPetWinsAWaveForAnUnarmedHero) {
    PetService& pets = PlayerService::PetService();
    pets.SetLevelPet(DRAGON, 1);
    pets.EquipPet(0, DRAGON);
    GiveEffects(
        {StatEffect(StatType::attack, 50), StatEffect(StatType::health, 50, CalculationType::multiply_add)});
    PlayUntilPacking();
    ASSERT_TRUE(FindPet());
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    EXPECT_TRUE(game.PassUntil([] { return PlayerService::CampaignService().CurrentWave() > 1; }, 120));
    Single<GameplayModeController>().CloseGameplayMode(true);
    EXPECT_TRUE(game.PassUntil([] { return PlayedGame::CanTouchMainScreen(); }));
    EXPECT_FALSE(FindPet());
    EXPECT_EQ(log.Text(), "");
}

}
