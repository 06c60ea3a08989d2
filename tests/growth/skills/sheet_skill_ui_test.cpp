#include "growth/skills/sheet_skill_ui.h"

#include "economy/money/money_service.h"
#include "growth/skills/skill_service.h"
#include "growth/traits/trait_row_ui.h"
#include "tests/app/played_game.h"
#include "tests/test.h"

namespace {

class SkillTaps : public testing::Test {
public:
    SkillTaps() {
        EXPECT_TRUE(game.PassUntilMainScreen());
        PlayerService::MoneyService().SetMoney(MoneyType::death_coin, 1'000'000);
    }

    // Starts with a player who has made `exp` purchases, spread evenly.
    void Begin(int exp) {
        auto record = Single<PlayerSaveLoadService>()[SkillCollection].GetSnapshot();
        int perRank = 3 * skills.GetUpgradePerStat();
        int rank = std::min(exp / perRank, ToNumber(PlayerRank::legendary));
        record->PlayerRank = static_cast<PlayerRank>(rank);
        record->SkillExp = exp;
        record->MileStone = exp / skills.GetUpgradePerStat();
        for (int slot = 0; slot < 3; ++slot) record->SkillSlots[slot] = (exp - rank * perRank + 2 - slot) / 3;
        skills.UpdatePlayerCollection();
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_skill});
        game.Pass(1.5);
    }
    void Buy(int slot) {
        EXPECT_TRUE(game.Tap(fmt::format("sheet_skill/slot_{}/upgrade", slot)));
        game.Pass(1.5);
    }

    // Returns the visible bar, as its filled part and its two milestones, and then the place of the
    // indicator.
    std::string Strip() {
        std::string text;
        for (const char* name : {"bar_1", "bar_2"}) {
            Object& bar = *PlayedGame::Find(fmt::format("sheet_skill/strip/{}", name));
            if (!bar.IsActive()) continue;
            text += fmt::format("{:.0f}%", bar.FindInChildren<ProgressBar>()->Value() * 100);
            for (MilestoneUI* milestone : bar.FindAll<MilestoneUI>()) {
                bool isShown = milestone->GetObject().Scale().x == 1;
                text += " " + (isShown ? milestone->expTxt->Text() : "-");
            }
        }
        auto* indicator = PlayedGame::Find("sheet_skill/strip/indicator")->Find<UiRect>();
        if (!indicator->GetObject().IsActive()) return text;
        return text + fmt::format(", {} at {:.0f}", Read("sheet_skill/strip/exp_now"),
                                  indicator->anchorMin.x * 1080);
    }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
    SkillService& skills = PlayerService::SkillService();
};

TEST_F(SkillTaps, TheStripFollowsThePlayer) {
    struct Case {
        int exp;
        std::string_view strip;
    };
    for (auto [exp, strip] : std::initializer_list<Case>{{0, "0% 5 10"},
                                                         {1, "8% 5 10, 1 at 80"},
                                                         {9, "67% 5 10, 9 at 722"},
                                                         {10, "10% 15 20, 10 at 102"},
                                                         {14, "32% 15 20, 14 at 339"},
                                                         {15, "38% 15 20, 15 at 399"},
                                                         {72, "21% 75 80, 72 at 220"},
                                                         {299, "67% 295 300, 299 at 722"},
                                                         {300, "100% 295 300, 300 at 803"}}) {
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_campaign});
        game.Pass(1);
        Begin(exp);
        EXPECT_EQ(Strip(), strip);
    }
}

TEST_F(SkillTaps, TheNextBarComesAfterThePlayerHasSeenTheMilestone) {
    Begin(9);
    Buy(0);
    EXPECT_EQ(Strip(), "75% 5 10, 10 at 803");
    game.PressBack();
    game.Pass(0.5);
    EXPECT_FALSE(game.Tap("sheet_skill/slot_1/upgrade")) << "the strip is moving";
    game.Pass(2);
    EXPECT_EQ(Strip(), "10% 15 20, 10 at 102");
    Buy(1);
    EXPECT_EQ(Strip(), "16% 15 20, 11 at 161");
    // The two bars take turns.
    for (int purchase = 0; purchase < 9; ++purchase) {
        for (int slot : {0, 1, 2}) {
            if (skills.CanUpgradeSkillSlot(slot)) {
                Buy(slot);
                break;
            }
        }
        game.PressBack();
        game.Pass(3);
    }
    EXPECT_EQ(Strip(), "10% 25 30, 20 at 102");
}

TEST_F(SkillTaps, ADotShowsThatASkillCanBeBought) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(10);
    game.Pass(1);
    for (int coins : {19, 20, 19}) {
        PlayerService::MoneyService().SetMoney(MoneyType::death_coin, coins);
        EXPECT_EQ(PlayedGame::Find("screen_main_menu/bar/skill/badge/dot")->IsActive(), coins == 20);
    }
}

TEST_F(SkillTaps, ALockedTraitRaisesThePriceOfTheNextRoll) {
    PlayerService::MoneyService().SetMoney(MoneyType::trait, 100);
    PlayerService::TraitService().ChangeTrait();
    Begin(0);
    PlayedGame::Find("sheet_skill/tabs")->SetActive(true);  // as once traits are open
    game.Pass(0.1);
    ASSERT_TRUE(game.Tap("sheet_skill/traits_tab"));
    game.Pass(1);
    auto price = [] { return Read("sheet_trait/roll/price"); };
    EXPECT_EQ(price(), "5");
    for (TraitRowUI* row : PlayedGame::Find("sheet_trait/rows")->FindAll<TraitRowUI>()) {
        if (!row->GetObject().IsActive()) continue;
        game.TapAt(row->GetObject().Find<UiRect>()->WorldBox().Center());
        break;
    }
    EXPECT_EQ(price(), "10");
}

TEST_F(SkillTaps, ANewRankSellsSkillsAfterItsWindowHasClosed) {
    Begin(14);
    int coins = PlayerService::MoneyService().GetMoney(MoneyType::death_coin);
    auto* last = PlayedGame::Find("sheet_skill/slot_2/upgrade")->Find<SpendButtonUI>();
    last->onClick.Raise();
    last->onClick.Raise();
    for (int slot : {0, 1, 2}) {
        PlayedGame::Find(fmt::format("sheet_skill/slot_{}/upgrade", slot))
            ->Find<SpendButtonUI>()
            ->onClick.Raise();
    }
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::death_coin), coins - 20) << "paid once";
    EXPECT_EQ(skills.GetPlayerRank(), PlayerRank::rookie_1);
    auto title = [] { return Read("sheet_skill/ribbon/rank"); };
    EXPECT_EQ(title(), "Beginner");
    game.Pass(1.5);
    ASSERT_TRUE(game.OpenWindow());
    constexpr Vector2 besideTheWindow{540, 60};
    game.TapAt(besideTheWindow);
    game.Pass(3);
    EXPECT_FALSE(game.OpenWindow());
    EXPECT_EQ(title(), "Rookie 1");
    Buy(2);
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::death_coin), coins - 20 - 36);
    EXPECT_EQ(skills.GetSkillSlot(2), 1);
}

}
