#include "base/random.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "economy/money/money_service.h"
#include "growth/gear/gear_service.h"
#include "lobby/tutorial/tutorial_service.h"
#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"
#include "tests/captured_log.h"
#include "tests/test.h"
#include "windows/overlays/activity_tutorial.h"

namespace {

struct Census {
    size_t objects = 0;
    size_t waits = 0;  // tasks that wait

    static Census Take() { return {Count(Single<Scene>().Root()), Single<TaskLoop>().WaitingCount()}; }

private:
    static size_t Count(const Object& object) {
        size_t count = 1;
        for (const auto& child : object.Children()) count += Count(*child);
        return count;
    }
};

std::set<std::string> KeysToLeave() {
    std::set<std::string> keys;
    for (const WindowSample& sample : WindowSamples()) {
        if (!sample.isLast) keys.insert(sample.key);
    }
    return keys;
}

class OpenAndLeave : public testing::TestWithParam<std::string> {};

TEST_P(OpenAndLeave, LeavesNoObjectsOrTasksBehind) {
    const WindowSample& sample = *std::ranges::find(WindowSamples(), GetParam(), &WindowSample::key);
    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    // The first round fills the pools and creates the windows that are kept.
    std::array<Census, 3> after;
    for (Census& census : after) {
        Single<Random>().Seed(1);  // otherwise one fight may need more objects than another
        sample.open();
        game.Pass(sample.seconds);
        do {  // LeaveWindows() taps at random, and can also hit PLAY
            ASSERT_TRUE(game.LeaveWindows()) << "There is no way out of " << game.OpenWindow()->Key();
            ASSERT_TRUE(
                game.PassUntil(PlayedGame::CanTouchMainScreen, 120));  // icons of new features fly first
            game.Pass(4);
        } while (ManagerModeBase::instance());
        census = Census::Take();
    }
    EXPECT_LE(after[2].objects, after[1].objects);
    EXPECT_LE(after[2].waits, after[1].waits);
    EXPECT_EQ(log.Text(), "");
}

INSTANTIATE_TEST_SUITE_P(Windows, OpenAndLeave, testing::ValuesIn(KeysToLeave()),
                         [](const auto& test) { return test.param; });

// ---- random taps ----

// Level 0 is a new player whose home opens nothing by itself. Other players are rich, and their home opens
// all its lessons and offers.
struct Player {
    int seed = 1, level = 0;

    friend void PrintTo(const Player& player, std::ostream* out) {
        *out << "seed " << player.seed << ", level " << player.level;
    }
};

// Touches everything at random. The same seed repeats the same touches.
class Toddler {
public:
    explicit Toddler(Player player) : _player(player), _random(player.seed) {
        Start();
        if (player.level > 0) GrowRich();
    }

    void Act() {
        int choice = _random.Range(0, 100);
        const UiRect* hand = TutorialHelper::ShownTarget();
        if (hand && choice < 40) {
            Note("hand", Tap(hand->WorldBox().Center()));
        } else if (choice < 45) {
            TapButton();
        } else if (choice < 60) {
            Note("tap", Tap(AnyPlace()));
        } else if (choice < 75) {
            Drag();
        } else if (choice < 83) {
            Note("back");
            _game->PressBack();
        } else if (choice < 90) {
            OpenSample();
        } else if (choice < 91) {
            constexpr double day = 24 * 3600;
            Note("a day passes");
            Single<DeviceClock>().Advance(day);
        } else {
            double seconds = _random.Range(0.1f, 2.0f);
            Note(fmt::format("wait {:.1f}", seconds));
            _game->Pass(seconds);
        }
        for (int frames = _random.Range(0, 8); frames > 0; --frames) _game->PassFrame();
        if (IsRestartWanted()) Start();
    }

    // Returns to the home, also from lessons and from windows that open by themselves. Returns false if that
    // fails.
    bool LeaveWindows() {
        constexpr int patience = 60;
        constexpr double nextHand = 4, nextOffer = 3;
        auto isCovered = [] { return !PlayedGame::CanTouchMainScreen(); };
        for (int attempt = 0; attempt < patience; ++attempt) {
            if (const UiRect* hand = TutorialHelper::ShownTarget()) {
                Note("hand", Tap(hand->WorldBox().Center()));
                _game->Pass(1);  // the hand disappears first
                _game->PassUntil(TutorialHelper::ShownTarget, nextHand);
            } else if (!_game->LeaveWindows() && !TutorialHelper::ShownTarget()) {
                return false;
            } else if (!_game->PassUntil(isCovered, nextOffer)) {
                return true;
            }
            _game->Pass(1);
        }
        return false;
    }

    PlayedGame& Game() { return *_game; }
    std::string LastActs() const { return fmt::format("{}", fmt::join(_acts, ", ")); }

private:
    void Start() {
        _game.reset();
        _game = std::make_unique<PlayedGame>(_folder.path, 270, 480, "en", _player.level == 0);
        Single<Random>().Seed(_random.Next());
        if (!_game->PassUntilMainScreen()) ChooseSave();
        Note("start");
    }
    void GrowRich() {
        constexpr int plenty = 3000;
        PlayerService::CampaignService().CheatLevelMaxCampaign(_player.level);
        for (const auto& [money, name] : EnumList<MoneyType>::items) {
            if (money != MoneyType::none) PlayerService::MoneyService().SetMoney(money, plenty);
        }
        for (GearType type : {GearType::helmet, GearType::armor}) {
            for (int piece = 0; piece < 4; ++piece) {
                PlayerService::GearService().EarnGear(1, GearRarity::common, 0, type);
            }
        }
        if (_player.seed % 2 == 0) return;
        for (const auto& [lesson, name] : EnumList<TutorialFeatureType>::items) {
            PlayerService::TutorialService().CheatDoneTutorial(lesson);
        }
    }
    // An account was linked, and the game ended before the player chose a save.
    void ChooseSave() {
        EXPECT_TRUE(_game->Tap("activity_data_conflict_select/device/select")) << LastActs();
        _game->Pass(1);
        EXPECT_TRUE(_game->Tap("modal_pop_up_confirm/yes"));
        EXPECT_TRUE(_game->PassUntilMainScreen());
    }
    Vector2 AnyPlace() { return {_random.Range(0.0f, Screen::WIDTH), _random.Range(0.0f, Screen::SHORTEST)}; }
    Vector2 Tap(Vector2 place) {
        _game->TapAt(place);
        return place;
    }
    void TapButton() {
        std::vector<Vector2> buttons;
        PlayedGame::AddButtons(UIController::Current()->GetObject(), buttons);
        if (buttons.empty()) return;
        // Mostly taps buttons of the topmost window.
        int from = _random.Range(0, 3) == 0 ? 0 : static_cast<int>(buttons.size()) / 2;
        Vector2 place = buttons[_random.Range(from, static_cast<int>(buttons.size()))];
        Note("tap", Tap(place));
        if (int haste = _random.Range(0, 6); haste < 2) {
            _game->Pass(haste * 0.05);
            Note("again", Tap(place));
        }
    }
    void Drag() {
        Vector2 from = AnyPlace(), to = AnyPlace();
        Note("drag", from);
        _game->Touch(InputEvent::Kind::PointerDown, from);
        constexpr int steps = 4;
        for (int step = 1; step <= steps; ++step) {
            _game->Touch(InputEvent::Kind::PointerMove, Lerp(from, to, static_cast<float>(step) / steps));
            _game->PassFrame();
        }
        _game->Touch(InputEvent::Kind::PointerUp, to);
        _game->PassFrame();
    }
    void OpenSample() {
        // Opens nothing behind a loading screen, and nothing during a battle: some samples need another
        // level.
        if (!UIController::FindLayer(UiConstant::ActivityLoading)->Entries().empty()) return;
        if (ManagerModeBase::instance()) return;
        const std::vector<WindowSample>& samples = WindowSamples();
        const WindowSample& sample = samples[_random.Range(0, static_cast<int>(samples.size()))];
        // These would teach a second lesson beside the player's own one, or cover the home for good.
        constexpr std::array unfit = {"lesson_", "activity_tutorial", "sheet_trait"};
        if (std::ranges::any_of(unfit, [&](const char* kind) { return sample.key.starts_with(kind); }))
            return;
        Note("open " + sample.key);
        sample.open();
        _game->Pass(0.1);
        if (!sample.isLast) return;
        constexpr int touches = 5;
        for (int touch = 0; touch < touches; ++touch) TapButton();
        Start();
    }

    void Note(std::string act) {
        constexpr size_t remembered = 15;
        _acts.push_back(std::move(act));
        if (_acts.size() > remembered) _acts.pop_front();
    }
    void Note(std::string_view act, Vector2 place) {
        Note(fmt::format("{} {:.0f} {:.0f}", act, place.x, place.y));
    }

    Player _player;
    Random _random;
    TemporaryFolder _folder;
    std::unique_ptr<PlayedGame> _game;
    std::deque<std::string> _acts;
};

// Returns whether this line of the log is expected. The developers' panel complains about empty fields, and
// purchases do not reach the cloud while the player must choose between two saves.
bool IsExpected(const std::string& line) {
    return line.ends_with("wrong format int") || line == "Id user not found" ||
           line == "Document ID cannot be empty." ||
           line == "Can not save because is IsSelectedConflictData=false";
}

class RandomTaps : public testing::TestWithParam<Player> {};

TEST_P(RandomTaps, NeverBlockTheGame) {
    constexpr int rounds = 5, acts = 125;
    CapturedLog log;
    Toddler toddler(GetParam());
    size_t restingWaits = Census::Take().waits + 1;  // one lesson may wait for its moment
    for (int round = 0; round < rounds; ++round) {
        for (int act = 0; act < acts; ++act) {
            toddler.Act();
            std::erase_if(log.lines, IsExpected);
            ASSERT_EQ(log.Text(), "") << toddler.LastActs();
        }
        PlayedGame& game = toddler.Game();
        game.Pass(4);  // windows may need some time to open
        ASSERT_TRUE(toddler.LeaveWindows())
            << "There is no way out of " << (game.OpenWindow() ? game.OpenWindow()->Key() : "a lesson")
            << " after " << toddler.LastActs();
        // The icons of new features fly first, one after the other.
        ASSERT_TRUE(game.PassUntil(PlayedGame::CanTouchMainScreen, 120)) << toddler.LastActs();
        // Slow answers may take their time, but no task may wait for ever.
        constexpr double longest = 40;
        ASSERT_TRUE(game.PassUntil([&] { return Census::Take().waits <= restingWaits; }, longest))
            << toddler.LastActs();
    }
}

// SEEDS=100-150 ./test RandomTaps plays with other seeds.
std::vector<Player> Players() {
    int first = 1, last = 3;
    if (const char* seeds = std::getenv("SEEDS")) std::sscanf(seeds, "%d-%d", &first, &last);
    std::vector<Player> players;
    for (int level : {0, 8, 16, 25, 40}) {
        for (int seed = first; seed <= last; ++seed) players.push_back({seed, level});
    }
    return players;
}

INSTANTIATE_TEST_SUITE_P(Players, RandomTaps, testing::ValuesIn(Players()), [](const auto& test) {
    return fmt::format("{}_{}", test.param.level, test.param.seed);
});

}
