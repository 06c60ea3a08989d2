#pragma once
#include "economy/money/money_service.h"
#include "tests/app/played_game.h"
#include "tests/test.h"

// Plays the game by taps and reads what it shows. Paths are those of PlayedGame::Tap.
class Taps : public testing::Test {
public:
    // The player has reached this level and has already seen everything that it opens.
    explicit Taps(int level = 1, bool isHomeQuiet = true) : _isHomeQuiet(isHomeQuiet) {
        if (level > 1) Reach(level);
    }
    void Reach(int level) {
        PlayerService::CampaignService().CheatLevelMaxCampaign(level);
        Restart();  // after a restart, no icon of a new feature flies
    }
    void Restart() { Start(folder.path); }
    // Starts the game on this folder, which another game may have left.
    PlayedGame& Start(const std::string& data) {
        _running.reset();
        PlayedGame& started = _running.emplace(data, 270, 480, "en", _isHomeQuiet);
        EXPECT_TRUE(started.PassUntilMainScreen());
        started.Pass(1);
        return started;
    }

    void Tap(std::string_view path, double seconds = 1) {
        EXPECT_TRUE(game.Tap(path)) << path;
        game.Pass(seconds);
    }
    // Taps twice within one frame.
    void TapTwice(std::string_view path, double seconds = 1) {
        Vector2 place = PlaceOf(path);
        game.Touch(InputEvent::Kind::PointerDown, place);
        game.Touch(InputEvent::Kind::PointerUp, place);
        Tap(path, seconds);
    }
    // Taps twice within one frame, and again 50 ms later.
    void TapHastily(Vector2 place) {
        game.Touch(InputEvent::Kind::PointerDown, place);
        game.Touch(InputEvent::Kind::PointerUp, place);
        game.TapAt(place);
        game.PassFrame(0.05);
        game.TapAt(place);
    }
    void TapHastily(std::string_view path) {
        ASSERT_TRUE(IsShown(path)) << path;
        TapHastily(PlaceOf(path));
    }
    // Taps the cell with this index among those that a list shows.
    template <class Cell>
    void TapCell(std::string_view list, size_t index) {
        std::vector<Cell*> cells = PlayedGame::Get(list).FindAll<Cell>();
        std::erase_if(cells, [](const Cell* cell) { return !cell->GetObject().IsActive(); });
        ASSERT_LT(index, cells.size()) << list;
        const Object& cell = cells[index]->GetObject();
        game.TapAt(cell.Find<UiRect>()->WorldBox().Center());
        game.Pass(1);
    }
    void PassMidnight() {
        Single<DeviceClock>().Advance(TimeService::GetTimeRemainEndOfDay().TotalSeconds() - 1);
        game.Pass(3);
    }

    static Vector2 PlaceOf(std::string_view path) {
        return PlayedGame::Get(path).Find<UiRect>()->WorldBox().Center();
    }
    static int Money(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }

    TemporaryFolder folder;

private:
    bool _isHomeQuiet;
    std::optional<PlayedGame> _running;

public:
    PlayedGame& game = Start(folder.path);  // stays valid: each start creates the game in the same place
};
