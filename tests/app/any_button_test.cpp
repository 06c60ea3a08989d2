#include "battle/fighters/mode/manager_mode_base.h"
#include "economy/money/money_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/tower/tower_service.h"
#include "player/save/save_files.h"
#include "tests/app/game_copies.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

struct Run {
    std::string name;
    std::function<void(PlayedGame&)> begin;
    bool isLost = false;

    friend void PrintTo(const Run& run, std::ostream* out) { *out << run.name; }
};

// A player who wants to continue: leaves open windows by their usual button, and wins or loses each wave.
class Sensible {
public:
    Sensible(PlayedGame& game, bool isLosing) : _game(game), _isLosing(isLosing) {}

    void Act() {
        constexpr std::array usual = {"activity_confirm_noti/no",        "activity_revive_campaign/no",
                                      "activity_win_campaign/normal",    "activity_lose_campaign/normal",
                                      "activity_booster_campaign/close", "activity_win_dungeon/claim",
                                      "activity_win_tower/close"};
        if (std::ranges::any_of(usual, [this](const char* way) { return _game.Tap(way); })) return;
        Handle<WindowView> window = _game.OpenWindow();
        if (window && !window->Key().starts_with("screen_")) return _game.PressBack();
        if (_game.Tap("screen_campaign/continue") || _game.Tap("screen_campaign/battle")) return;
        _fought = Single<GameplayModeController>().IsFight() ? _fought + 1 : 0;
        constexpr int untilSeen = 4;
        if (_fought < untilSeen) return;
        ++waves;
        _fought = 0;
        ManagerModeBase& mode = *ManagerModeBase::instance();
        _isLosing ? mode.CheatHeroDead() : mode.CheatWinWave();
    }
    bool IsHome() const {
        return !Single<GameplayModeController>().IsOpen() && !_game.OpenWindow() &&
               PlayedGame::CanTouchMainScreen();
    }
    int waves = 0;

private:
    PlayedGame& _game;
    bool _isLosing;
    int _fought = 0;
};

// At each moment of a run, touches everything that can be touched: each thing in its own copy of the game.
class AnyButton : public testing::TestWithParam<Run> {
public:
    static constexpr double STEP = 0.4;

    AnyButton() {
        {
            PlayedGame before(GameCopies::FOLDER);
            EXPECT_TRUE(before.PassUntilMainScreen());
            constexpr int everythingIsOpen = 30, plenty = 500;
            PlayerService::CampaignService().CheatLevelMaxCampaign(everythingIsOpen);
            PlayerService::MoneyService().SetMoney(MoneyType::gem, plenty);
            before.Pass(1);
        }
        _game.emplace(GameCopies::FOLDER);
        EXPECT_TRUE(_game->PassUntilMainScreen());
        _game->Pass(1);
    }

    void Play() {
        GetParam().begin(*_game);
        Sensible player(*_game, GetParam().isLost);
        int seen = 0;
        constexpr int waves = 4, longest = 400, untilQuiet = 5;
        for (int quiet = 0, step = 0; quiet < untilQuiet && player.waves < waves && step < longest; ++step) {
            std::string moment = Moment();
            seen = moment == _last ? seen + 1 : 0;
            _last = moment;
            TouchAll(moment);
            if (seen > 2) player.Act();  // windows have opened by then
            _game->Pass(STEP);
            quiet = player.IsHome() ? quiet + 1 : 0;
        }
    }

private:
    static std::string Moment() {
        const GameplayModeController& mode = Single<GameplayModeController>();
        std::string moment = mode.IsFight() ? "fight" : mode.CanMerge() ? "packing" : "way";
        for (const auto& window : PlayedGame::Windows()) moment += " " + window->Key();
        return moment;
    }
    void TouchAll(const std::string& moment) {
        Single<SaveFiles>().ForceToDisk();  // its thread rests: a copy has none, and would wait for its locks
        std::vector<const Object*> buttons;
        AddButtons(Single<Scene>().Root(), buttons);
        for (const Object* button : buttons) {
            std::string name = button->Parent()->Name() + "/" + button->Name();
            if (!_touched.insert(moment + name).second) continue;
            Vector2 place = button->Find<UiRect>()->WorldBox().Center();
            EXPECT_EQ(_copies.Try([&] { return GoOnAfter([&] { _game->TapAt(place); }); }), "")
                << "after " << name << " in " << moment;
        }
        if (!_touched.insert(moment).second) return;
        EXPECT_EQ(_copies.Try([&] { return GoOnAfter([&] { _game->PressBack(); }); }), "")
            << "after Back in " << moment;
    }
    static void AddButtons(const Object& object, std::vector<const Object*>& buttons) {
        if (!object.IsActive()) return;
        if (object.Find<Button>()) {
            const TouchTarget* touched =
                Single<Touches>().FindTarget(object.Find<UiRect>()->WorldBox().Center());
            if (touched && touched->GetObject().IsInside(object)) buttons.push_back(&object);
        }
        for (const auto& child : object.Children()) AddButtons(*child, buttons);
    }
    // Returns the errors in the log, or the open windows if the player is stuck.
    std::string GoOnAfter(const std::function<void()>& touch) {
        CapturedLog log;
        touch();
        _game->Pass(1);
        Sensible player(*_game, false);
        constexpr double patience = 100;  // an exploration takes its time
        for (double left = patience; !player.IsHome() && player.waves < 2; left -= STEP) {
            if (left < 0) return "nothing follows: " + Moment();
            player.Act();
            _game->Pass(STEP);
        }
        return log.Text();
    }

    GameCopies _copies;
    std::optional<PlayedGame> _game;
    std::set<std::string> _touched;
    std::string _last;
};

TEST_P(AnyButton, LetsTheRunContinue) { Play(); }

void Begin(PlayedGame& game) { EXPECT_TRUE(game.Tap("screen_main_menu/play")); }

INSTANTIATE_TEST_SUITE_P(
    Runs, AnyButton,
    testing::Values(Run{"Campaign", Begin}, Run{"Defeat", Begin, true},
                    Run{"Dungeon",
                        [](PlayedGame&) {
                            PlayerService::DungeonService()
                                .OpenGamePlayModeDungeon(TypeDungeon::relic_dungeon, 1)
                                .Forget();
                        }},
                    Run{"Tower",
                        [](PlayedGame&) { PlayerService::TowerService().OpenGamePlayModeTower().Forget(); }}),
    [](const auto& test) { return test.param.name; });

}
