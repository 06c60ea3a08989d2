#include "battle/fighters/hero/player_bridge.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "growth/gear/gear_item_ui.h"
#include "growth/gear/gear_service.h"
#include "growth/pets/pet_service.h"
#include "growth/power/power_service.h"
#include "growth/skills/skill_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "tests/app/taps.h"

namespace {

// A player spends all savings, only by taps. The expected stats of the hero are calculated by hand.
class GrowingEvening : public Taps {
public:
    void Give(MoneyType money, int amount) { PlayerService::MoneyService().SetMoney(money, amount); }
    void OpenTab(SheetType tab) {
        ASSERT_TRUE(game.LeaveWindows());
        WorldMessenger::Pub(GoToMainMenuSheetMessage{tab});
        game.Pass(1.5);
    }

    // Checks the stats on the gear tab, and those of the hero in the next battle.
    void ExpectHero(float attack, float health, float power) {
        EXPECT_NEAR(PlayerService::PowerService().currentPower, power, 5.0f);
        OpenTab(SheetType::sheet_equipment);
        EXPECT_EQ(Read("sheet_equipment/health"), fmt::format("{:.0f}", health));
        OpenTab(SheetType::sheet_campaign);
        Give(MoneyType::energy, 30);
        Tap("sheet_campaign/play");
        auto hero = [] {
            return ManagerModeBase::instance() ? ManagerModeBase::instance()->Player : Handle<PlayerBridge>();
        };
        ASSERT_TRUE(game.PassUntil([&] { return hero() && hero()->GetObject().IsActive(); }));
        game.Pass(2);
        const CharacterStatsBridge& stats = *hero()->CharacterStatsBridge;
        EXPECT_NEAR(stats.GetStat(StatType::attack), attack, 0.001f);
        EXPECT_NEAR(stats.GetStat(StatType::health), health, 0.1f);
        Single<GameplayModeController>().CloseGameplayMode(true);
        ASSERT_TRUE(game.PassUntil(PlayedGame::CanTouchMainScreen));
        game.Pass(1);
    }
    static bool HasOpened(FeatureType feature) {
        return PlayerService::UnlockFeatureService().IsUnlocked(feature);
    }
};

TEST_F(GrowingEvening, EachPurchaseAddsTheStatsThatItShows) {
    ExpectHero(1, 100, 4100);

    // The first rank: five purchases of each skill. Together they add 25 % attack, 25 % health and 5 %
    // critical chance.
    Give(MoneyType::death_coin, 15 * 20);
    OpenTab(SheetType::sheet_skill);
    for (int slot = 0; slot < 3; ++slot) {
        for (int purchase = 0; purchase < 5; ++purchase) {
            Tap(fmt::format("sheet_skill/slot_{}/upgrade", slot));
            game.Pass(1);
            ASSERT_TRUE(game.LeaveWindows());
            game.Pass(2);  // the strip moves
        }
    }
    EXPECT_EQ(PlayerService::SkillService().GetPlayerRank(), PlayerRank::rookie_1);
    ExpectHero(1.25f, 125, 4100 + 250 + 250 + 100);

    // An uncommon helmet adds 2 % health and 10 % armour. Its slot adds 9 % health, and 1 % for each further
    // level and for the raised limit.
    GearService& gear = PlayerService::GearService();
    gear.EarnGear(1, GearRarity::uncommon, 0, GearType::helmet);
    Give(MoneyType::enhance_stone, 360);
    Give(MoneyType::blueprint_helmet, 15);
    OpenTab(SheetType::sheet_equipment);
    TapCell<GearItemUI>("sheet_gear/owned", 0);
    for (int level = 2; level <= 10; ++level) Tap("modal_gear_detail/upgrade");
    Tap("modal_gear_detail/equip");
    EXPECT_EQ(Money(MoneyType::enhance_stone), 0);
    ExpectHero(1.25f, 145, 4700 + 200 + 20);
    OpenTab(SheetType::sheet_equipment);
    Tap("sheet_equipment/helmet");
    Tap("modal_gear_detail/limit_break");
    EXPECT_EQ(Money(MoneyType::blueprint_helmet), 0);
    ExpectHero(1.25f, 146, 4930);

    // Seven equal pieces become two better ones, and one is left.
    for (int piece = 0; piece < 7; ++piece) gear.EarnGear(1, GearRarity::common, 0, GearType::armor);
    OpenTab(SheetType::sheet_equipment);
    Tap("sheet_gear/combine");
    Tap("modal_gear_combine/quick");
    EXPECT_EQ(gear.GetOwnedGears(GearType::armor).size(), 3u);
    ExpectHero(1.25f, 146, 4930);

    // The first relic adds 2 % attack, and 5 % more while it is equipped.
    Give(MoneyType::relic, 10);
    ASSERT_TRUE(game.LeaveWindows());
    UIService::OpenModalAsync(ModalType::modal_relic).Forget();
    game.Pass(1);
    Tap("modal_relic/find");
    EXPECT_EQ(Money(MoneyType::relic), 0);
    ExpectHero(1.32f, 146, 5000);

    // The player summons fifteen pets and equips the best one.
    PlayerService::CampaignService().CheatLevelMaxCampaign(12);
    constexpr double untilAllHaveFlown = 60;
    ASSERT_TRUE(game.PassUntil([] { return HasOpened(FeatureType::pet); }));
    game.Pass(untilAllHaveFlown);
    Give(MoneyType::egg, 15);
    OpenTab(SheetType::sheet_equipment);
    Tap("sheet_equipment/pets");
    Tap("modal_pet/summon_tab");
    Tap("sheet_pet_summon/summon_15");
    EXPECT_EQ(Money(MoneyType::egg), 0);
    OpenTab(SheetType::sheet_equipment);  // leaving the windows may have led to the shop
    Tap("sheet_equipment/pets");
    Tap("sheet_pet_list/quick_equip");
    const PetService& pets = PlayerService::PetService();
    ASSERT_EQ(pets.GetPetsEquipped().size(), 1u);
    GearRarity rarity = pets.GetPetRarity(pets.GetPetsEquipped().front()->PetId);
    float share = rarity == GearRarity::common ? 0.03f : rarity == GearRarity::uncommon ? 0.035f : 0.04f;
    ExpectHero(1.32f + share, 146 + 100 * share, 5000 + 2000 * share);

    Restart();
    ExpectHero(1.32f + share, 146 + 100 * share, 5000 + 2000 * share);
    EXPECT_EQ(PlayerService::GearService().GetOwnedGears().size(), 4u);
    EXPECT_EQ(PlayerService::SkillService().GetPlayerRank(), PlayerRank::rookie_1);
}

}
