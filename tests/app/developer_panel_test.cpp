#include "core/time/time_service.h"
#include "economy/money/money_service.h"
#include "growth/gear/billet_service.h"
#include "growth/gear/gear_service.h"
#include "growth/pets/pet_service.h"
#include "growth/skills/skill_service.h"
#include "lobby/quests/quest_messages.h"
#include "lobby/tutorial/tutorial_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/tower/tower_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"
#include "ui/drop_down.h"
#include "ui/scroll_view.h"
#include "ui/text_field.h"

namespace {

class DeveloperPanel : public testing::Test {
public:
    DeveloperPanel() : game(folder.path) {
        EXPECT_TRUE(game.PassUntilMainScreen());
        game.Pass(1);
        PlayerService::ChangeCheatStatus().Forget();
        game.Pass(0.5);
        OpenPanel();
    }
    void OpenPanel() {
        EXPECT_TRUE(game.Tap("sheet_campaign/menu/open") || game.Tap("menu/open"));
        game.Pass(0.5);
        EXPECT_TRUE(game.Tap("entries/developer"));
        game.Pass(1);
        ASSERT_TRUE(PlayedGame::Find("modal_cheat"));
        log.lines.clear();
    }

    static int Left(MoneyType money) { return PlayerService::MoneyService().GetMoney(money); }

    // Fills in text fields, chooses from lists and taps the button, all within one block of the panel.
    using Entries = std::vector<std::pair<std::string_view, std::string>>;
    void Do(std::string_view block, const Entries& entries, std::string_view button) {
        const Object& panel = *PlayedGame::Find(block);
        for (const auto& [name, text] : entries) {
            const Object& widget = *panel.FindObject(name);
            if (auto* field = widget.Find<TextField>()) field->SetText(text);
            if (auto* options = widget.Find<DropDown>()) Choose(*options, text);
        }
        auto& scroll = *PlayedGame::Find("modal_cheat/scroll")->Find<ScrollView>();
        std::string path = fmt::format("{}/{}", block, button);
        for (float place : {1.0f, 0.6f, 0.3f, 0.0f}) {
            scroll.SetVerticalPosition(place);
            game.Pass(0.1);
            if (game.Tap(path)) return game.Pass(0.3);
        }
        ADD_FAILURE() << path << " cannot be reached";
    }
    static void Choose(DropDown& options, const std::string& text) {
        for (int value = 0; value < options.GetNumberOfCells(); ++value) {
            options.SetValue(value);
            if (options.Text() == text) return;
        }
        ADD_FAILURE() << text << " is not offered";
    }
    // Returns whether the log contains `about`, then clears the log.
    bool Complains(const std::string& about) {
        bool isThere = log.Text().find(about) != std::string::npos;
        log.lines.clear();
        return isThere;
    }

    TemporaryFolder folder;
    CapturedLog log;  // outlives the game, whose log viewer gives the log back to it
    PlayedGame game;
};

TEST_F(DeveloperPanel, GrantsMoneyGearAndIngots) {
    Do("cheat_money", {{"currency", "gem"}, {"amount", "1000"}}, "set");
    Do("cheat_money", {{"amount", "300"}}, "spend");
    EXPECT_EQ(Left(MoneyType::gem), 700);
    for (const char* wrong : {"abc", "", "1.5"}) {
        Do("cheat_money", {{"amount", wrong}}, "set");
        EXPECT_TRUE(Complains("Value wrong format int")) << wrong;
    }
    EXPECT_EQ(Left(MoneyType::gem), 700);
    Do("cheat_money", {{"amount", "0"}}, "set");
    EXPECT_EQ(Left(MoneyType::gem), 0);

    const GearService& gears = PlayerService::GearService();
    size_t owned = gears.GetOwnedGears().size();
    auto isWrong = [] { return PlayedGame::Find("cheat_gear/wrong")->IsActive(); };
    EXPECT_FALSE(isWrong());
    struct Piece {
        const char *gear, *step;
        bool isRight;
    };
    for (auto [gear, step, isRight] : {Piece{"1", "9", false}, Piece{"1", "", false}, Piece{"", "0", false},
                                       Piece{"9999", "0", false}, Piece{"1", "1", true}}) {
        Do("cheat_gear", {{"slot", "armor"}, {"rarity", "legendary"}, {"gear", gear}, {"step", step}}, "add");
        EXPECT_NE(isWrong(), isRight) << gear << " " << step;
    }
    EXPECT_EQ(gears.GetOwnedGears().size(), owned + 1);

    auto ingots = [] {
        return PlayerService::BilletService().GetAmount(GearType::charm, GearRarity::mythic);
    };
    for (auto [amount, left] :
         {std::pair("5", 5), std::pair("", 5), std::pair("-2", 3), std::pair("-9", 0)}) {
        Do("cheat_billet", {{"slot", "charm"}, {"rarity", "mythic"}, {"amount", amount}}, "add");
        EXPECT_EQ(ingots(), left) << amount;
    }
}

TEST_F(DeveloperPanel, SetsSkillsLevelsAndLessons) {
    Do("cheat_skill", {{"stat", "attack"}, {"level", "20"}}, "set_level");
    Do("cheat_skill", {{"level", ""}}, "set_level");
    EXPECT_TRUE(Complains("Level id wrong format int"));
    EXPECT_FALSE(Skills().GetTotalOwnedEffect().empty());
    Do("cheat_skill", {{"rank", ToText(PlayerRank::advanced_1)}}, "set_rank");
    EXPECT_EQ(Skills().GetPlayerRank(), PlayerRank::advanced_1);

    const CampaignService& campaign = PlayerService::CampaignService();
    for (auto [level, chapter] : {std::pair("-3", 0), {"12", 12}}) {
        Do("cheat_campaign", {{"level", level}}, "set_level");
        EXPECT_EQ(campaign.GetLevelPassMax(), chapter);
        EXPECT_EQ(Read("screen_main_menu/chapter"), CampaignService::GetChapterText(chapter));
    }
    Do("cheat_campaign", {{"level", "twelve"}}, "set_level");
    EXPECT_TRUE(Complains("Level id wrong format int"));
    Do("cheat_campaign", {{"table", ""}}, "set_table");
    EXPECT_TRUE(Complains("game play config wrong format int"));

    const TutorialService& tutorials = PlayerService::TutorialService();
    Do("cheat_tutorial", {{"lesson", "relic_tutorial"}}, "done");
    EXPECT_TRUE(tutorials.IsTutorialDone(TutorialFeatureType::relic_tutorial));
    Do("cheat_tutorial", {}, "all_done");
    for (const auto& [lesson, name] : EnumList<TutorialFeatureType>::items) {
        EXPECT_TRUE(tutorials.IsTutorialDone(lesson)) << name;
    }

    std::vector<CheatQuestMessage> quests;
    auto listener = WorldMessenger::Sub<CheatQuestMessage>(
        [&](const CheatQuestMessage& message) { quests.push_back(message); });
    Do("cheat_quest", {{"type", "defeat_enemy"}, {"value", "50"}}, "add");
    Do("cheat_quest", {{"target", "gem"}, {"value", ""}, {"quest", "3"}}, "add");
    EXPECT_TRUE(Complains("Value wrong format int"));
    Do("cheat_quest", {{"value", "7"}}, "add");
    ASSERT_EQ(quests.size(), 2u);
    EXPECT_EQ(quests[0].questType, QuestType::defeat_enemy);
    EXPECT_EQ(quests[0].questTarget, QuestTarget::none);
    EXPECT_EQ(quests[0].targetId, -1);
    EXPECT_EQ(quests[0].valueQuest, 50);
    EXPECT_EQ(quests[1].questTarget, QuestTarget::gem);
    EXPECT_EQ(quests[1].targetId, 3);

    DateTime before = TimeService::CurrentTime();
    Do("cheat_time", {{"seconds", "86400"}}, "add");
    EXPECT_GT(TimeService::CurrentTime(), before.AddDays(1));
}

TEST_F(DeveloperPanel, HelpsWithPetsAndModes) {
    PetService& pets = PlayerService::PetService();
    Do("cheat_pet", {{"pet", "12"}, {"level", "7"}, {"count", "3"}}, "add");
    Do("cheat_pet", {{"slot", "0"}, {"equipped_pet", "12"}}, "equip");
    EXPECT_EQ(pets.GetPetLevel(12), 7);
    EXPECT_EQ(pets.GetIdPetEquipped(0), 12);
    Do("cheat_pet", {{"pet", ""}}, "add");
    EXPECT_TRUE(Complains("Value wrong format int"));

    DungeonService& dungeons = PlayerService::DungeonService();
    auto level = [&] { return dungeons.GetCurrentDungeonLevel(TypeDungeon::relic_dungeon, false); };
    Do("cheat_dungeon", {{"dungeon", "relic_dungeon"}, {"level", "5"}}, "set");
    EXPECT_EQ(level(), 5);
    Do("cheat_dungeon", {{"level", ""}}, "set");
    EXPECT_TRUE(Complains("Value wrong format int"));
    EXPECT_EQ(level(), 5);

    const TowerService& tower = PlayerService::TowerService();
    Do("cheat_tower", {{"level", "4"}, {"floor", "7"}}, "set");
    Do("cheat_tower", {{"level", ""}, {"floor", "x"}}, "set");
    EXPECT_EQ(std::pair(tower.CurrentLevel(), tower.CurrentFloor()), std::pair(4, 7));
    Do("cheat_tower", {}, "chest");
    Do("cheat_explore", {}, "free");
    EXPECT_TRUE(game.PassUntil([] { return PlayedGame::Find("modal_explore"); }));
}

TEST_F(DeveloperPanel, KeepsWholeSavesUnderTheirNames) {
    Do("cheat_money", {{"currency", "gem"}, {"amount", "777"}}, "set");
    for (const char* button : {"save", "load"}) {
        Do("cheat_saves", {}, button);
        EXPECT_TRUE(Complains("Document ID cannot be empty."));
    }
    Do("cheat_saves", {{"document", "../rich"}}, "save");
    game.Pass(1);
    Do("cheat_money", {{"amount", "5"}}, "set");
    Do("cheat_saves", {{"document", "nobody"}}, "load");
    game.Pass(1);
    EXPECT_EQ(Left(MoneyType::gem), 5);
    Do("cheat_saves", {{"document", "../rich"}}, "load");
    EXPECT_TRUE(game.PassUntil([] { return Left(MoneyType::gem) == 777; }));
    EXPECT_TRUE(game.PassUntilMainScreen());
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("modal_cheat"));
}

TEST_F(DeveloperPanel, ReportsAnUnknownPlayer) {
    for (const char* id : {"", "nobody"}) {
        Do("cheat_reload", {{"player", id}}, "load");
        game.Pass(1);
        EXPECT_TRUE(Complains("Id user not found")) << id;
    }
    Do("cheat_reload", {}, "upload");
    EXPECT_TRUE(PlayedGame::Find("modal_cheat"));
}

// Extreme numbers cause no error, neither now nor after the next start.
TEST_F(DeveloperPanel, SurvivesAnyNumber) {
    for (const char* number : {"-5", "0", "999999999"}) {
        Do("cheat_money", {{"amount", number}}, "spend");
        Do("cheat_money", {{"amount", number}}, "set");
        Do("cheat_skill", {{"level", number}}, "set_level");
        Do("cheat_billet", {{"amount", number}}, "add");
        Do("cheat_campaign", {{"level", number}, {"table", number}}, "set_level");
        Do("cheat_campaign", {}, "set_table");
        Do("cheat_quest", {{"value", number}, {"quest", number}}, "add");
        Do("cheat_pet", {{"pet", "1"}, {"level", number}, {"count", number}}, "add");
        Do("cheat_pet", {{"slot", number}, {"equipped_pet", number}}, "equip");
        Do("cheat_pet", {{"summon_level", number}, {"build_level", number}}, "set_summon_level");
        Do("cheat_pet", {}, "set_build_level");
        Do("cheat_dungeon", {{"dungeon", "relic_dungeon"}, {"level", number}}, "set");
        Do("cheat_tower", {{"level", number}, {"floor", number}}, "set");
        Do("cheat_afk_reward", {{"seconds", number}}, "add");
        PlayerService::ReloadData();
        UIService::CloseAllModals();
        game.Pass(1);
        UIService::PubShowMainMenuScreen();
        game.Pass(1);
        UIService::OpenModalAsync(ModalType::modal_dungeon).Forget();
        game.Pass(1);
        UIService::CloseAllModals();
        UIService::OpenActivity(ActivityType::activity_tower).Forget();
        game.Pass(1);
        ASSERT_TRUE(game.LeaveWindows()) << number;
        OpenPanel();
    }
}

TEST_F(DeveloperPanel, IsForDevelopersOnly) {
    UIService::CloseAllModals();
    game.Pass(0.5);
    PlayerService::ChangeCheatStatus().Forget();
    game.Pass(4);
    EXPECT_FALSE(PlayedGame::Find("entries/developer")->IsActiveSelf());
}

}
