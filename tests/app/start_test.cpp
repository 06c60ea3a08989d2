#include "engine/audio.h"
#include "game/money/money_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"

namespace {

TEST(Start, CarriesANewPlayerToTheMainScreenAndBack) {
    TemporaryFolder folder;
    CapturedLog log;
    {
        PlayedGame game(folder.path);
        ASSERT_TRUE(game.PassUntilMainScreen());
        EXPECT_EQ(Single<AudioPlayer>().Music(), "bgm");
        EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::energy), 30);
        PlayerService::MoneyService().AddMoney(MoneyType::gem, 7, true);
        game.Pass(3);
    }
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), 7);
    // A new player's first report comes too early for his save.
    EXPECT_EQ(log.Text(), "no report: nothing is saved yet in player_tracking");
}

TEST(Start, EveryShippedTemplateCanBeBuilt) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    game.PassUntilMainScreen();
    CapturedLog log;
    for (const std::string& key : Single<Templates>().Keys()) {
        EXPECT_NO_THROW(Instantiate(*Single<Templates>().Find(key)).Destroy()) << key;
    }
    EXPECT_EQ(log.Text(), "");
}

}
