#include "battle/fighters/mode/battle_messages.h"
#include "economy/money/money_service.h"
#include "tests/app/lessons/pupil.h"
#include "tests/test.h"

namespace {

using Strings = std::vector<std::string>;
using enum MoneyType;

TEST(HomeLineTest, ShowsLessonsThenQuestionsThenOffersOneByOne) {
    Pupil player;
    player.Start();
    Pupil::Reach(6);
    PlayerService::CampaignService().LoadNewCampaignData();
    PlayerService::CampaignService().OnAllEnemyDead(false);
    player.Start();
    PlayerService::CampaignService().CheatLevelMaxCampaign(7);
    Strings seen = player.LookAround();
    EXPECT_EQ(seen.front(), "new");
    EXPECT_EQ(std::ranges::count(seen, "equip"), 1) << "lessons come before the question";
    EXPECT_EQ(seen.back(), "activity_confirm_noti") << "and offers after it";
    for (const std::string& window : seen) EXPECT_FALSE(window.starts_with("activity_show")) << window;
    ASSERT_TRUE(player.game->Tap("activity_confirm_noti/yes"));
    player.LeaveBattle();
    EXPECT_EQ(PlayerService::CampaignService().CurrentWave(), 2) << "the run is not lost";
    EXPECT_EQ(player.LookAround(), (Strings{"activity_rate_us", "modal_daily_reward"}));
    for (const Strings& due : {Strings{"activity_show_starter_pack"}, {"activity_show_hero_ads"}, {}}) {
        ASSERT_TRUE(player.game->Tap("screen_main_menu/play"));
        player.LeaveBattle();
        EXPECT_EQ(player.LookAround(), due) << "one at each return";
    }
}

TEST(HomeLineTest, KeepsOffersThatAreDue) {
    Pupil player;
    player.Start();
    for (const auto& [lesson, name] : EnumList<TutorialFeatureType>::items) {
        PlayerService::TutorialService().CheatDoneTutorial(lesson);
    }
    for (int level : {10, 11}) PlayerService::CampaignService().CheatLevelMaxCampaign(level);
    PlayerService::CampaignService().LoadNewCampaignData();
    player.Start();
    EXPECT_EQ(player.LookAround(), Strings{"activity_confirm_noti"}) << "nothing comes before the question";
    PlayerService::CampaignService().ClearOldCampaign();
    Strings offers;
    for (int start = 0; start < 4; ++start) {
        player.Start();
        for (const std::string& window : player.LookAround()) {
            if (window.starts_with("activity_show")) offers.push_back(window);
        }
    }
    EXPECT_EQ(offers,
              (Strings{"activity_show_starter_pack", "activity_show_level_pack", "activity_show_hero_ads"}));
}

// A player whose save is older than the lessons, at each level.
class OldPlayer : public testing::TestWithParam<int> {};

TEST_P(OldPlayer, IsTaughtBeforeAnythingIsOffered) {
    int level = GetParam();
    Pupil player;
    player.Start();
    Pupil::Reach(level);
    for (MoneyType type : {relic, egg}) PlayerService::MoneyService().SetMoney(type, 500);
    player.StartWithOldSave();
    Strings seen;
    for (Strings now = player.LookAround(); !now.empty(); now = player.LookAround()) {
        std::ranges::move(now, std::back_inserter(seen));
        WorldMessenger::Pub(CloseModeMessage{GameplayMode::campaign});
    }
    auto count = [&](const char* what) { return std::ranges::count(seen, what); };
    EXPECT_EQ(count("activity_show_hero_ads"), level >= 2);
    EXPECT_EQ(count("modal_daily_reward"), level >= 3);
    EXPECT_EQ(count("equip"), (level >= 3) + (level >= 9)) << "gear and a relic";
    EXPECT_EQ(count("summon_15"), level >= 12);
    for (auto [type, price, from] : {std::tuple(relic, 10, 9), {egg, 15, 12}}) {
        EXPECT_EQ(PlayerService::MoneyService().GetMoney(type), 500 - (level >= from ? price : 0))
            << ToText(type);
    }
    auto current = PlayerService::TutorialService().GetCurrentTutorial();
    bool isForBattle = !current || *current == TutorialFeatureType::x2_speed_tutorial ||
                       *current == TutorialFeatureType::save_slot_tutorial;
    EXPECT_TRUE(isForBattle) << ToText(*current);
}
INSTANTIATE_TEST_SUITE_P(Levels, OldPlayer, testing::Range(0, 21));

}
