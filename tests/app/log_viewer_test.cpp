#include "app/developer/log_viewer.h"

#include "player/save/player_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

TEST(LogViewer, ShowsDevelopersTheLogAndExistsOnlyOnce) {
    CapturedLog log;
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    for (int time = 0; time < 3; ++time) PlayerService::ChangeCheatStatus().Forget();
    LogHelper::LogError("Tables", "a row is missing");
    for (size_t line = 1; line < LogViewer::MOST_LINES; ++line) LogHelper::LogErrorFormat("error {}", line);
    game.Pass(0.1);
    EXPECT_TRUE(PlayedGame::Find("RepoterContainer/error")->IsActive());
    ASSERT_TRUE(game.Tap("RepoterContainer/open"));
    game.Pass(0.1);
    EXPECT_FALSE(PlayedGame::Find("RepoterContainer/error")->IsActive());
    std::vector<std::string> texts;
    for (const auto& line : PlayedGame::Find("RepoterContainer/lines")->Children()) {
        if (line->IsActive()) texts.push_back(line->Find<Label>()->Text());
    }
    EXPECT_EQ(texts.size(), LogViewer::MOST_LINES);
    EXPECT_EQ(texts.front(), "[Tables] a row is missing");
    EXPECT_EQ(log.lines.size(), LogViewer::MOST_LINES) << "others hear of it, too";
    if (const char* picture = std::getenv("LOG_PICTURE")) game.SavePicture(picture);
}

}
