#include "lobby/popups/main_menu_show_service.h"

#include "lobby/daily_reward/daily_reward_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "tests/lobby/popups/popups_fixture.h"

namespace {

class MainMenuShowTest : public PopupsTest {
public:
    // Returns whether the home opens this window and no other.
    bool Opens(std::string_view window) {
        size_t opened = windows.All().size();
        shows.ShowMainMenu();
        Live(1);
        UIService::CloseAllModals();
        return windows.All().size() == opened + 1 && windows.All().back().key == window;
    }

    SeenWindows windows{{"modal_daily_reward", "modal_endless_sale"}};
    MainMenuShowService& shows = PlayerService::MainMenuShowService();
};

TEST_F(MainMenuShowTest, TheDailyGiftOpensOnceADayUntilItIsClaimed) {
    EXPECT_FALSE(shows.ShowMainMenu());
    PlayerService::CampaignService().CheatLevelMaxCampaign(3);
    EXPECT_TRUE(Opens("modal_daily_reward"));
    EXPECT_FALSE(shows.ShowMainMenu());
    Live(1);
    PassDays(3);
    EXPECT_TRUE(Opens("modal_daily_reward"));
    EXPECT_FALSE(shows.ShowMainMenu());
    PassDays(1);
    PlayerService::DailyRewardService().ClaimReward();
    EXPECT_FALSE(shows.ShowMainMenu()) << "the gift is claimed already";
}

TEST_F(MainMenuShowTest, ASaleOpensWhenItBegins) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(20);
    EXPECT_TRUE(Opens("modal_daily_reward"));
    EXPECT_FALSE(shows.ShowMainMenu());
    PlayerService::EndlessSaleService().UnlockEndlessPack(EndlessType::pet);
    EXPECT_TRUE(shows.IsShowEndless(EndlessType::pet));
    EXPECT_FALSE(shows.IsShowEndless(EndlessType::gear));
    EXPECT_TRUE(Opens("modal_endless_sale"));
    EXPECT_FALSE(shows.IsShowEndless(EndlessType::pet));

    PlayerService::EndlessSaleService().UnlockEndlessPack(EndlessType::gear);
    shows.UpdatePlayerCollection();  // as after a restart, which forgets the sale that was meant
    EXPECT_TRUE(shows.IsShow(FeatureType::endless_sale));
    EXPECT_FALSE(shows.ShowMainMenu());
}

}
