#include "app/main_menu/sheet_campaign_ui.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/fighters/shots/bullet.h"
#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_service.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "tests/app/contact_sheet.h"
#include "tests/app/played_game.h"
#include "tests/stat_effect.h"
#include "tests/test.h"

namespace {

// Takes pictures of the home, of packing and of a fight, as they look after some weeks of play.
class GamePicture : public testing::Test {
public:
    static void PlayForWeeks() {
        constexpr int snowfield = 18, mage = 104;
        PlayerService::CampaignService().SetTutDone();
        PlayerService::CampaignService().CheatLevelMaxCampaign(snowfield);
        MoneyService& money = PlayerService::MoneyService();
        for (auto [type, amount] : {std::pair{MoneyType::gem, 2480}, {MoneyType::death_coin, 15300}}) {
            money.SetMoney(type, amount);
        }
        PlayerService::HeroService().EarnHero(mage);
        PlayerService::HeroService().EquipHero(mage);
        PetService& pets = PlayerService::PetService();
        constexpr int allSlots = 6;
        pets.CheatSummonPetLevel(allSlots);
        for (int slot = 0; int pet : {17, 12, 8}) {
            pets.SetLevelPet(pet, 1);
            pets.EquipPet(slot++, pet);
        }
        Single<Scene>().Root().FindInChildren<SheetCampaignUI>()->WillEnter({});
    }

    // Continues a run that was left before its last wave but one.
    static void GoOnWithFullBag() {
        constexpr int sweetHills = 38;
        PlayerCampaign run{
            .idLevel = sweetHills, .numberWavePass = 13, .numberCoin = 164, .isOpenChest = true};
        run.bonusSlotAd = 16;
        run.weaponsInGridOldToFirestore = {
            {5, 1, {-3, -2}, false}, {12, 0, {-1, -2}, false}, {22, 1, {0, -2}, false},
            {7, 2, {1, -2}, false},  {21, 0, {-3, 0}, false},  {11, 2, {-3, 1}, false},
            {18, 1, {-1, 1}, false}, {4, 1, {1, 0}, false},    {8, 1, {0, 1}, false},
        };
        run.weaponsInWaitOldToFirestore = {{18, 1, {}, false}, {20, 0, {}, false}, {6, 1, {}, false}};
        Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot()->CampaginPlayCurrent = run;
        PlayerService::CampaignService().IsOldGame = true;
        Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, true).Forget();
    }

    // Counts the enemies in view. Enemies that stand close together count as one.
    static int CountSeenEnemies() {
        constexpr float heap = 0.8f, edge = BattleWorld::VIEW_WIDTH / 2 - 0.5f;
        std::vector<Vector2> seen;
        for (const auto& [id, enemy] : ManagerModeBase::instance()->enemies) {
            Vector2 place = enemy->Place();
            bool isNew =
                std::ranges::none_of(seen, [&](Vector2 other) { return Distance(place, other) < heap; });
            if (place.x < edge && isNew) seen.push_back(place);
        }
        return static_cast<int>(seen.size());
    }
    template <class T>
    static int CountActive() {
        int count = 0;
        for (T* component : Single<Scene>().Root().FindAll<T>()) count += component->GetObject().IsActive();
        return count;
    }
};

// PICTURE=docs/game.jpg ./test GamePicture takes the picture at the top of the README.
TEST_F(GamePicture, HomePackingAndFight) {
    const char* wish = std::getenv("PICTURE");
    std::string file = wish ? wish : "";
    if (!file.ends_with(".jpg")) GTEST_SKIP();
    TemporaryFolder folder;
    std::vector<std::string> pictures;
    for (const char* name : {"home", "packing", "fight"}) {
        pictures.push_back(folder.path + "/" + name + ".png");
    }
    PlayedGame game(folder.path, 540, 960);
    Single<Random>().Seed(1);
    ASSERT_TRUE(game.PassUntilMainScreen());
    PlayForWeeks();
    game.Pass(4);
    game.SavePicture(pictures[0]);

    GoOnWithFullBag();
    GiveEffects({StatEffect(StatType::health, 20, CalculationType::multiply_add)});
    game.Pass(9);
    game.SavePicture(pictures[1]);

    // Saves the moment with the most enemies, numbers and shots.
    ManagerModeBase::instance()->uiScreenMode->Find<ScreenCampaign>()->btnBattle->onClick.Raise();
    game.Pass(3);
    int liveliest = 0;
    for (double left = 12; left > 0; left -= PlayedGame::FRAME) {
        game.PassFrame();
        int life = 3 * CountSeenEnemies() + CountActive<DameText>() + CountActive<Bullet>();
        if (life <= liveliest) continue;
        liveliest = life;
        game.SavePicture(pictures[2]);
    }
    JoinPictures(pictures, SOURCE_DIR "/" + file);
}

}
