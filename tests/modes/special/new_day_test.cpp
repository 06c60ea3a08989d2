#include "economy/money/money_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/tower/tower_service.h"
#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"
#include "tests/captured_log.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/test.h"

namespace {

constexpr TypeDungeon COINS = TypeDungeon::death_coin_dungeon;

// The day changes while the player looks at one of these windows.
class NewDayOverWindow : public testing::TestWithParam<const char*> {
public:
    static TowerService& Tower() { return PlayerService::TowerService(); }
    static int Money(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }

    // Uses up everything that a day offers.
    void UseUp() {
        PlayerService::MoneyService().SetMoney(MoneyType::gem, 1000);
        Tower().BuyTicketByGem(Tower().GetMaxTicketToBuy());
        while (Tower().CanWatchAdGetTicket()) {
            Tower().AddTicketByAd([](bool) {});
            game.Pass(1.5);
        }
        Tower().SpendTicket(Money(MoneyType::tower_ticket), SpendSource::start_tower, "");
        DungeonService& dungeons = PlayerService::DungeonService();
        while (dungeons.GetDungeonWatchAdNumber(COINS) < 2) dungeons.OnDungeonWatchAdSuccess(COINS);
        PlayerService::MoneyService().SetMoney(DungeonService::GetDungeonKey(COINS), 0);
    }
    void PassTo(DateTime now) {
        Single<DeviceClock>().Hold(now);
        game.Pass(4);
    }
    void ExpectOffers(bool areThere, int tickets) {
        EXPECT_EQ(Money(DungeonService::GetDungeonKey(COINS)), areThere ? 2 : 0);
        EXPECT_EQ(PlayerService::DungeonService().GetDungeonWatchAdNumber(COINS), areThere ? 0 : 2);
        EXPECT_EQ(Tower().GetMaxTicketToBuy(), areThere ? 3 : 0);
        EXPECT_EQ(Tower().CanWatchAdGetTicket(), areThere);
        EXPECT_EQ(Money(MoneyType::tower_ticket), tickets);
    }

    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game{folder.path};
    WatchedVideos videos;
};

TEST_P(NewDayOverWindow, RenewsAllDailyOffersOnce) {
    const DateTime noon = DateTime::FromDate(2026, 5, 4, 12);
    ASSERT_TRUE(game.PassUntilMainScreen());
    const WindowSample& sample = *std::ranges::find(WindowSamples(), GetParam(), &WindowSample::key);
    sample.open();
    game.Pass(sample.seconds);
    UseUp();
    ExpectOffers(false, 0);
    PassTo(noon.AddDays(1).Date());
    ExpectOffers(true, 2);  // one ticket every four hours; the third comes a moment later

    UseUp();
    PassTo(noon.AddDays(3));  // because the clock is wrong
    ExpectOffers(true, 5);
    UseUp();
    PassTo(noon.AddDays(1));
    ExpectOffers(false, 0);
    PassTo(noon.AddDays(2).Date());
    ExpectOffers(true, 2);
    EXPECT_TRUE(game.LeaveWindows());
    EXPECT_EQ(log.Text(), "");
}

INSTANTIATE_TEST_SUITE_P(Windows, NewDayOverWindow,
                         testing::Values("modal_dungeon", "modal_dungeon_level_select", "screen_dungeon",
                                         "activity_win_dungeon", "modal_challenge", "activity_tower",
                                         "activity_purchase_ticket_tower", "screen_tower",
                                         "activity_win_tower", "modal_explore", "modal_explore_running"),
                         [](const auto& test) { return std::string(test.param); });

}
