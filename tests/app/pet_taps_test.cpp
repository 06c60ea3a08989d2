#include "growth/pets/pet_service.h"
#include "growth/pets/windows/pet_item_ui.h"
#include "growth/pets/windows/pet_summon_results.h"
#include "growth/power/player_stat_service.h"
#include "growth/power/power_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/taps.h"
#include "ui/text_field.h"

namespace {

class PetTaps : public Taps {
public:
    PetTaps() { PlayerService::CampaignService().CheatLevelMaxCampaign(30); }
    static void Give(MoneyType money, int amount) { PlayerService::MoneyService().SetMoney(money, amount); }
    static PetService& Pets() { return PlayerService::PetService(); }

    void OpenPets() {
        ASSERT_TRUE(game.LeaveWindows());
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_equipment});
        game.Pass(1.5);
        Tap("sheet_equipment/pets");
    }
    // The list shows the best pet first.
    void TapBestPet() { TapCell<PetItemUI>("sheet_pet_list/cells", 0); }
    static int CountPets() {
        int count = 0;
        for (const PlayerPet* pet : Pets().GetPetsOwned()) count += 1 + pet->Number;
        return count;
    }
};

// The expected stats of a hero who has only the bonuses added here. Without any, attack is 1 and health 100.
struct Strength {
    float attack = 1;
    float health = 100;
    float power = 4100;

    void Expect() const {
        const PlayerStatService& stats = PlayerService::PlayerStatService();
        EXPECT_NEAR(stats.GetPlayerStat(StatType::attack), attack, 0.0005f);
        EXPECT_NEAR(stats.GetPlayerStat(StatType::health), health, 0.05f);
        EXPECT_NEAR(PlayerService::PowerService().currentPower, power, 6.0f);
    }
    void Add(float attackGain, float healthPart) {
        attack += attackGain;
        health += healthPart * 100;
        power += 1000 * attackGain + 1000 * healthPart;
    }
};

TEST_F(PetTaps, SummonedDeployedRaisedAndGivenATrait) {
    Strength hero;
    hero.Expect();

    Give(MoneyType::egg, 30);
    OpenPets();
    Tap("modal_pet/summon_tab");
    TapTwice("sheet_pet_summon/summon_15/body");
    EXPECT_EQ(Money(MoneyType::egg), 15) << "a second tap within the frame pays nothing";
    EXPECT_EQ(CountPets(), 15);
    Tap("modal_show_highest_pet_summon/skip");
    ASSERT_TRUE(game.PassUntil([] {
        Object* again = PlayedGame::Find("modal_show_summon_pet_rewards/summon_again");
        return again && again->IsActive();
    }));
    game.Pass(1);
    TapTwice("modal_show_summon_pet_rewards/summon_again");
    EXPECT_EQ(Money(MoneyType::egg), 0);
    EXPECT_EQ(CountPets(), 30);
    hero.Expect();

    OpenPets();
    TapBestPet();
    Tap("modal_pet_detail/deploy");
    int petId = Pets().GetIdPetEquipped(0);
    ASSERT_GT(petId, 0);
    // For common, uncommon and rare pets. A beginner does not get better ones.
    constexpr std::array base = {0.03f, 0.035f, 0.04f}, perLevel = {0.001f, 0.0012f, 0.0015f};
    auto rarity = static_cast<size_t>(Pets().GetPetRarity(petId));
    hero.Add(base.at(rarity), base.at(rarity));
    hero.Expect();

    Pets().AddPet(petId, 1, true);
    Give(MoneyType::pet_food, Pets().GetUpgradeConfigCsv(petId, 1).petFoodRequire);
    TapTwice("modal_pet_detail/upgrade");
    EXPECT_EQ(Money(MoneyType::pet_food), 0);
    EXPECT_EQ(Pets().GetPetLevel(petId), 2);
    EXPECT_EQ(Read("modal_pet_detail/level_plate/level"), "Lv.2");
    hero.Add(perLevel.at(rarity), perLevel.at(rarity));
    hero.Expect();

    Give(MoneyType::spirit_stone, 40);
    Tap("modal_pet_detail/build");
    TapTwice("modal_pet_build/roll");
    EXPECT_EQ(Money(MoneyType::spirit_stone), 20);
    hero.Expect();
    Tap("modal_pet_build/confirm");
    PlayerPet::Traits traits = Pets().GetPetOwned(petId)->CurrentTraits;
    ASSERT_EQ(traits.size(), 1u);
    const PlayerPetTrait trait = *traits.Find(0);
    StatType stat = Pets().Config().petBuildStatsMaxConfig.Get(trait.StatId).statType;
    if (stat == StatType::attack) hero.Add(trait.StatValue, 0);
    if (stat == StatType::health) hero.Add(0, trait.StatValue);
    if (stat == StatType::critical_damage) hero.power += 400 * trait.StatValue;
    if (stat == StatType::defense_buff) hero.power += 200 * trait.StatValue;
    if (stat == StatType::poison_damage) hero.power += 100 * trait.StatValue;
    hero.Expect();

    Restart();
    hero.Expect();
    EXPECT_EQ(Pets().GetIdPetEquipped(0), petId);
    EXPECT_EQ(Pets().GetPetLevel(petId), 2);
    EXPECT_EQ(Pets().GetPetOwned(petId)->CurrentTraits.Find(0)->StatValue, trait.StatValue);
    EXPECT_EQ(CountPets(), 31 - 1) << "one copy was used up";
    EXPECT_EQ(Money(MoneyType::spirit_stone), 20);
}

TEST_F(PetTaps, AClosedEggLeavesNothingLocked) {
    Give(MoneyType::egg, 30);
    for (int eggs : {15, 0}) {
        SummonAndShowPets(15, 15, 60);
        game.Pass(1);
        ASSERT_TRUE(PlayedGame::Find("modal_show_highest_pet_summon"));
        UIService::CloseAllModals();
        game.Pass(1);
        EXPECT_TRUE(PlayedGame::Find("modal_show_summon_pet_rewards")) << "they are shown all the same";
        ASSERT_TRUE(game.LeaveWindows());
        EXPECT_EQ(Money(MoneyType::egg), eggs);
    }
}

TEST_F(PetTaps, ATapOnASummonedPetShowsItsDescription) {
    PlayerService::PetService().UpdateSkipAnimation(true);
    Give(MoneyType::egg, 15);
    SummonAndShowPets(15, 15, 60);
    game.Pass(4);
    Tap("modal_show_summon_pet_rewards/row/card_1");
    EXPECT_TRUE(PlayedGame::Find("modal_pet_preview/about"));
    Tap("modal_pet_preview/skill_info");
    EXPECT_TRUE(PlayedGame::Find("modal_pet_battle_skill"));
}

}
