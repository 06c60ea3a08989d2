#include "app/start.h"

#include "engine/audio.h"
#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/text.h"
#include "game/money/money_service.h"
#include "tests/captured_log.h"
#include "tests/temporary_folder.h"
#include "ui/progress_bar.h"

namespace {

// The whole game in a hidden window. It ends with the object; the next one on the same folder is the next start.
class PlayedGame {
public:
    explicit PlayedGame(const std::string& dataFolder) {
        Single<Folders>().data = dataFolder;
        Single<DeviceClock>().Hold(DateTime::FromDate(2026, 5, 4, 12));
        StartGame(_game.Provide(std::make_unique<Window>(Window::Options{.width = 270, .height = 480, .isHidden = true})));
    }
    void Pass(double seconds) {
        constexpr double frame = 1 / 30.0;
        for (double left = seconds; left > 0; left -= frame) {
            Single<DeviceClock>().Advance(frame);
            Single<FrameLoop>().Run(frame);
        }
    }

private:
    Game _game;
};

TEST(Start, CarriesANewPlayerIntoTheGameAndBack) {
    TemporaryFolder folder;
    CapturedLog log;
    {
        PlayedGame game(folder.path);
        game.Pass(1);
        EXPECT_EQ(Single<AudioPlayer>().Music(), "bgm");
        EXPECT_GT(Single<Scene>().FindAny<ProgressBar>()->Value(), 0);
        game.Pass(9);
        EXPECT_EQ(Single<Scene>().FindAny<ProgressBar>()->Value(), 1);
        EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::energy), 30);
        PlayerService::MoneyService().AddMoney(MoneyType::gem, 7, true);
    }
    PlayedGame game(folder.path);
    game.Pass(10);
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), 7);
    // A new player's first report comes too early for his save.
    EXPECT_EQ(log.Text(), "no report: nothing is saved yet in player_tracking");
}

TEST(Start, EveryShippedTemplateCanBeBuilt) {
    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game(folder.path);
    for (const std::string& key : Single<Templates>().Keys()) {
        if (key == "activity_start_game") continue;  // the game is on it
        EXPECT_NO_THROW(Instantiate(*Single<Templates>().Find(key)).Destroy()) << key;
    }
    EXPECT_EQ(log.Text(), "");
}

}
