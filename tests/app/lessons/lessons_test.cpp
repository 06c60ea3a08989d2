#include "base/random.h"
#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "growth/gear/gear_service.h"
#include "growth/pets/pet_service.h"
#include "growth/relics/relic_service.h"
#include "growth/skills/skill_service.h"
#include "growth/traits/trait_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/speed/x2_speed_service.h"
#include "tests/app/lessons/pupil.h"
#include "tests/test.h"

using enum TutorialFeatureType;

namespace {

class Lessons : public testing::Test {
public:
    Lessons() { pupil.Start(); }

    static int Money(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }
    // Adds the money that the first battles pay.
    static void Earn() {
        PlayerService::MoneyService().SetMoney(MoneyType::death_coin, 200);
        PlayerService::MoneyService().SetMoney(MoneyType::exp_shard, 4);
    }
    std::string LearnAt(int level) {
        ReachLevel(level);
        return pupil.Learn();
    }
    static void ReachLevel(int level) {
        if (level == 18) PlayerService::DungeonService().OnDungeonWin(TypeDungeon::trait_dungeon);
        Pupil::Reach(level);
    }
    // Checks that the player has learned everything, owns pets and traits, and has spent the gifts of the
    // lessons.
    static void ExpectAllLearned() {
        EXPECT_EQ(PlayerService::SkillService().GetSkillSlot(0), 1);
        EXPECT_EQ(PlayerService::GearService().GetOwnedGears().size(), 1);
        EXPECT_TRUE(PlayerService::RelicService().IsHadRelic());
        EXPECT_TRUE(PlayerService::PetService().HasPet());
        EXPECT_FALSE(PlayerService::TraitService().IsEmptyTrait());
        for (MoneyType gift : {MoneyType::silver_key, MoneyType::relic}) {
            EXPECT_EQ(Money(gift), 0) << ToText(gift) << " was given for one thing";
        }
        for (const auto& [lesson, name] : EnumList<TutorialFeatureType>::items) {
            bool isForBattle = lesson == x2_speed_tutorial || lesson == save_slot_tutorial;
            EXPECT_TRUE(isForBattle || Pupil::IsDone(lesson)) << name;
        }
    }

    Pupil pupil;
};

TEST_F(Lessons, ComeWithEachFeatureUntilThePlayerHasPetsAndTraits) {
    Earn();
    const std::map<int, std::string> ways = {{1, "skill slot_0 campaign play"},
                                             {2, "hero upgrade upgrade"},
                                             {3, "shop silver tap equipment cell equip"},
                                             {6, "explore start"},
                                             {7, "dungeon death_coin_dungeon quests"},
                                             {9, "equipment relics find owned_card equipped_card equip"},
                                             {12, "equipment pets summon_15"},
                                             {18, "skill traits_tab roll row row strip"}};
    for (int level : {1, 2, 3, 4, 5, 6, 7, 8, 9, 12, 18}) {
        auto way = ways.find(level);
        PlayerService::MoneyService().SetMoney(MoneyType::energy, 6);
        EXPECT_EQ(LearnAt(level), way == ways.end() ? "" : way->second) << "level " << level;
        bool isLeft = level != 1;  // that lesson ends in a battle
        EXPECT_EQ(PlayerService::EnergyService().CanSpendEnergy(), isLeft) << "level " << level;
    }
    ExpectAllLearned();
}

TEST_F(Lessons, TeachEverythingEvenIfTheGameIsKilledAgainAndAgain) {
    Earn();
    for (int level : {1, 2, 3, 6, 7, 9, 12, 18}) {
        ReachLevel(level);
        pupil.LearnBetweenKills();
    }
    ExpectAllLearned();
}

TEST_F(Lessons, ContinueWhereverTheGameWasKilled) {
    for (int killed = 1; killed <= 6; ++killed) {
        Pupil player;
        player.Start();
        Pupil::Reach(3);
        for (int tap = 0; tap < killed; ++tap) player.FollowHand();
        player.Start();
        player.Learn();
        EXPECT_TRUE(Pupil::IsDone(gear_tutorial)) << "after tap " << killed;
        EXPECT_EQ(PlayerService::GearService().GetOwnedGears().size(), 1) << "after tap " << killed;
        EXPECT_EQ(Money(MoneyType::silver_key), 0);
        EXPECT_FALSE(PlayedGame::Find("screen_main_menu/fake_lock")->IsActive());
    }
}

TEST_F(Lessons, WaitWhileThePlayerDoesSomethingElse) {
    Earn();
    Pupil::Reach(1);
    ASSERT_TRUE(pupil.WaitForHand());
    for (Vector2 beside : {Vector2{540, 1000}, {60, 1800}, {900, 90}}) pupil.game->TapAt(beside);
    EXPECT_TRUE(Pupil::SeesHand());
    pupil.game->PressBack();
    pupil.game->Pass(1);
    EXPECT_FALSE(Pupil::SeesHand()) << "the player can do something else";
    EXPECT_TRUE(pupil.game->Tap("screen_main_menu/bar/hero"));
    pupil.game->Pass(60);
    EXPECT_EQ(pupil.FollowHand(), "skill");
    // The hand points at the skill itself now. From another tab it shows the way once more.
    ASSERT_TRUE(pupil.WaitForHand());
    WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_campaign});
    pupil.game->Pass(2);
    EXPECT_EQ(pupil.FollowHand(), "skill");
    // Three quick taps: the later ones must not close the window that the first one has opened.
    ASSERT_TRUE(pupil.WaitForHand());
    EXPECT_EQ(pupil.FollowHand(), "slot_0");
    ASSERT_TRUE(pupil.WaitForHand());
    Vector2 tab = TutorialHelper::ShownTarget()->WorldBox().Center();
    for (int tap = 0; tap < 3; ++tap) pupil.game->TapAt(tab);
    EXPECT_EQ(pupil.FollowHand(), "play");
}

TEST_F(Lessons, LeadBackToAWindowThatThePlayerHasClosed) {
    Earn();
    const std::map<int, std::string> windows = {{3, "cell"}, {9, "relics"}, {12, "pets"}};
    for (int level : {1, 2, 3, 6, 7, 9, 12}) {
        auto window = windows.find(level);
        if (window == windows.end()) {
            LearnAt(level);
            continue;
        }
        ReachLevel(level);
        std::string place = pupil.FollowHand();
        while (!place.empty() && place != window->second) place = pupil.FollowHand();
        ASSERT_TRUE(pupil.WaitForHand());
        while (pupil.game->OpenWindow()) {  // at first, Back only hides the hand for 20 seconds
            pupil.game->PressBack();
            pupil.game->Pass(1);
        }
        pupil.game->Pass(20);
        EXPECT_TRUE(pupil.Learn().starts_with(window->second)) << "level " << level;
    }
    EXPECT_TRUE(PlayerService::GearService().WearsGear());
    EXPECT_TRUE(PlayerService::RelicService().IsHadRelic());
    EXPECT_TRUE(PlayerService::PetService().HasPet());
}

// Whatever the player touches, the lessons go on or end, and nothing stays blocked.
TEST_F(Lessons, ContinueAfterRandomTaps) {
    for (int level : {1, 3, 7, 9, 12}) {
        Random random(level);
        Pupil player;
        player.Start();
        Earn();
        Pupil::Reach(level);
        player.Start();
        for (int tap = 0; tap < 120; ++tap) {
            bool isAtHand = Pupil::SeesHand() && random.Range(0, 6) == 0;
            if (isAtHand) {
                player.game->TapAt(TutorialHelper::ShownTarget()->WorldBox().Center());
            } else if (random.Range(0, 12) == 0) {
                player.game->PressBack();
            } else {
                player.game->TapAt({random.Range(0.0f, 1080.0f), random.Range(0.0f, 1920.0f)});
            }
            player.game->Pass(random.Range(0.0f, 0.4f));
        }
        if (!Pupil::SeesHand()) EXPECT_TRUE(player.game->LeaveWindows()) << "level " << level;
        player.game->Pass(21);  // a tap elsewhere hides the hand for 20 seconds
        player.Learn();
        EXPECT_FALSE(Pupil::SeesHand()) << "level " << level;
        auto current = PlayerService::TutorialService().GetCurrentTutorial();
        bool isForBattle = !current || *current == x2_speed_tutorial || *current == save_slot_tutorial;
        EXPECT_TRUE(isForBattle) << "level " << level << ": " << ToText(*current);
        EXPECT_TRUE(PlayedGame::CanTouchMainScreen()) << "level " << level;
    }
}

TEST_F(Lessons, AreSkippedForPlayersWhoAlreadyUseTheFeatures) {
    MoneyService& money = PlayerService::MoneyService();
    for (MoneyType type :
         {MoneyType::death_coin, MoneyType::relic, MoneyType::trait, MoneyType::egg, MoneyType::silver_key}) {
        money.SetMoney(type, 1000);
    }
    int id = 0;
    auto type = RelicType::None;
    PlayerService::RelicService().UnlockNewRelic(id, type);
    PlayerService::TraitService().ChangeTrait();
    PlayerService::PetService().SummonPets(1, 1, 0);
    PlayerService::SkillService().UpgradeSkill(StatType::attack, 0);
    PlayerService::ShopService().OpenChestTutorial({});
    PlayerService::DungeonService().OnDungeonWin(TypeDungeon::death_coin_dungeon);
    Pupil::Reach(60);
    pupil.Start();
    EXPECT_EQ(pupil.Learn(), "");
}

// The home shows one thing at a time: first new features, then their lessons, then questions.
TEST_F(Lessons, ComeBeforeTheQuestionAboutALeftRun) {
    Earn();
    Pupil::Reach(1);
    PlayerService::CampaignService().LoadNewCampaignData();
    PlayerService::CampaignService().OnAllEnemyDead(false);
    pupil.Start();
    EXPECT_EQ(pupil.FollowHand(), "skill");
    EXPECT_EQ(pupil.FollowHand(), "slot_0");
    EXPECT_EQ(pupil.FollowHand(), "campaign");
    EXPECT_FALSE(PlayedGame::Find("activity_confirm_noti"));
    EXPECT_EQ(pupil.FollowHand(), "play");
    ASSERT_TRUE(pupil.game->PassUntil([] { return PlayedGame::Find("activity_confirm_noti"); }));
    pupil.game->Pass(1);
    ASSERT_TRUE(pupil.game->Tap("activity_confirm_noti/yes"));
    ASSERT_TRUE(pupil.game->PassUntil([] { return PlayedGame::Find("screen_campaign"); }));
    pupil.game->Pass(1);
    EXPECT_EQ(PlayerService::CampaignService().CurrentWave(), 2) << "nothing is lost";
    EXPECT_TRUE(Pupil::IsDone(skill_upgrade_tutorial));
}

// ---- in a battle ----

TEST_F(Lessons, ShowHowToFightFaster) {
    Earn();
    LearnAt(1);
    LearnAt(2);
    ASSERT_TRUE(pupil.game->Tap("screen_main_menu/play"));
    ASSERT_TRUE(pupil.WaitForHand(15));
    pupil.game->Pass(1);
    pupil.game->PressBack();  // hides the hand for 20 seconds
    pupil.game->Pass(18);
    ASSERT_TRUE(pupil.game->Tap("screen_campaign/battle"));
    auto isInTheWay = [] { return Pupil::SeesHand() && Single<GameplayModeController>().IsFight(); };
    EXPECT_FALSE(pupil.game->PassUntil(isInTheWay, 10));
    EXPECT_EQ(pupil.FollowHand(30), "speed");
    EXPECT_EQ(pupil.FollowHand(), "confirm");
    pupil.game->Pass(1);
    EXPECT_TRUE(Pupil::IsDone(x2_speed_tutorial));
    EXPECT_EQ(PlayerService::X2SpeedService().TypeSpeed(), TypeSpeed::X2);
    EXPECT_FALSE(PlayedGame::Find("modal_x2_pack"));
}

TEST_F(Lessons, ShowWhereAWeaponCanBeKept) {
    PlayerService::X2SpeedService().OnAddSpeed(TypeSpeed::X2);
    Pupil::Reach(4);
    pupil.Start();
    CampaignService& campaign = PlayerService::CampaignService();
    pupil.Learn();
    auto fightWaveThree = [&] {
        campaign.SetCurrentLevel(4);
        campaign.LoadNewCampaignData();
        for (int wave = 1; wave < 3; ++wave) campaign.OnAllEnemyDead(false);
        campaign.IsOldGame = true;
        Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, true).Forget();
    };
    fightWaveThree();
    ASSERT_TRUE(pupil.WaitForHand(15));
    // The player loses that battle. The next one shows the lesson again.
    Single<GameplayModeController>().CloseGameplayMode(true);
    pupil.game->Pass(3);
    pupil.GoHome();
    EXPECT_FALSE(Pupil::SeesHand());
    fightWaveThree();
    ASSERT_TRUE(pupil.WaitForHand(15));
    pupil.game->Pass(1);

    InventoryItem* kept = nullptr;
    for (InventoryItem* item : campaign.itemGrid->GetWeaponUnused()) {
        Vector2 place = item->GetObject().WorldPosition();
        if (Single<Touches>().FindTarget(place) == item) kept = item;
    }
    ASSERT_TRUE(kept) << "one stands above the darkness";
    size_t waiting = campaign.itemGrid->GetWeaponUnused().size();
    pupil.game->Touch(InputEvent::Kind::PointerDown, kept->GetObject().WorldPosition());
    pupil.game->PassFrame();
    Vector2 slot = TutorialHelper::ShownTarget()->WorldBox().Center();
    for (int move = 0; move < 8; ++move) {
        pupil.game->Touch(InputEvent::Kind::PointerMove, slot);
        pupil.game->PassFrame();
    }
    pupil.game->Touch(InputEvent::Kind::PointerUp, slot);
    pupil.game->Pass(1);
    EXPECT_FALSE(PlayedGame::Find("modal_save_slot_ads/packs")->IsActive()) << "nothing is sold here";
    EXPECT_EQ(pupil.FollowHand(), "confirm");
    pupil.game->Pass(1);
    EXPECT_TRUE(campaign.IsUnlockSaveSlot()) << "a gift";
    EXPECT_EQ(campaign.itemGrid->ItemSaveSlot(), kept);
    EXPECT_EQ(campaign.itemGrid->GetWeaponUnused().size(), waiting - 1);
    EXPECT_TRUE(Pupil::IsDone(save_slot_tutorial));
}

}
