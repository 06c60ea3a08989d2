#include "base/random.h"
#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

struct Census {
    size_t objects = 0;
    size_t waits = 0;  // of tasks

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

TEST_P(OpenAndLeave, LeavesNothingBehind) {
    const WindowSample& sample = *std::ranges::find(WindowSamples(), GetParam(), &WindowSample::key);
    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    // The first time fills pools, and builds what is kept.
    std::array<Census, 3> after;
    for (Census& census : after) {
        Single<Random>().Seed(1);  // one fight needs more objects than another
        sample.open();
        game.Pass(sample.seconds);
        ASSERT_TRUE(game.LeaveWindows()) << "There is no way out of " << game.OpenWindow()->Key();
        ASSERT_TRUE(game.PassUntil(PlayedGame::CanTouchMainScreen, 120));  // new features fly first
        game.Pass(4);
        census = Census::Take();
    }
    EXPECT_LE(after[2].objects, after[1].objects);
    EXPECT_LE(after[2].waits, after[1].waits);
    EXPECT_EQ(log.Text(), "");
}

INSTANTIATE_TEST_SUITE_P(Windows, OpenAndLeave, testing::ValuesIn(KeysToLeave()),
                         [](const auto& test) { return test.param; });

// ---- random taps ----

// Somebody who touches everything without looking. The same seed does the same again.
class Toddler {
public:
    explicit Toddler(int seed) : _random(seed) { Start(); }

    void Act() {
        int choice = _random.Range(0, 100);
        if (choice < 45) {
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
        } else {
            double seconds = _random.Range(0.1f, 2.0f);
            Note(fmt::format("wait {:.1f}", seconds));
            _game->Pass(seconds);
        }
        for (int frames = _random.Range(0, 8); frames > 0; --frames) _game->PassFrame();
        if (IsRestartWanted()) Start();
    }

    PlayedGame& Game() { return *_game; }
    std::string LastActs() const { return fmt::format("{}", fmt::join(_acts, ", ")); }

private:
    void Start() {
        _game.reset();
        _game = std::make_unique<PlayedGame>(_folder.path);
        Single<Random>().Seed(_random.Next());
        if (!_game->PassUntilMainScreen()) ChooseSave();
        Note("start");
    }
    // An account was linked, and the game ended before its question was answered.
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
        // Mostly those of the topmost window.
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
        // Nothing else can be opened behind a loading screen.
        if (!UIController::FindLayer(UiConstant::ActivityLoading)->Entries().empty()) return;
        const std::vector<WindowSample>& samples = WindowSamples();
        const WindowSample& sample = samples[_random.Range(0, static_cast<int>(samples.size()))];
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

    Random _random;
    TemporaryFolder _folder;
    std::unique_ptr<PlayedGame> _game;
    std::deque<std::string> _acts;
};

// What the log says to a developer who has written nothing.
bool IsForDevelopers(const std::string& line) {
    return line.ends_with("wrong format int") || line == "Id user not found" ||
           line == "Document ID cannot be empty.";
}

class RandomTaps : public testing::TestWithParam<int> {};

TEST_P(RandomTaps, NeverLeadIntoATrap) {
    constexpr int rounds = 5, acts = 125;
    CapturedLog log;
    Toddler toddler(GetParam());
    size_t restingWaits = Census::Take().waits;
    for (int round = 0; round < rounds; ++round) {
        for (int act = 0; act < acts; ++act) {
            toddler.Act();
            std::erase_if(log.lines, IsForDevelopers);
            ASSERT_EQ(log.Text(), "") << toddler.LastActs();
        }
        PlayedGame& game = toddler.Game();
        game.Pass(4);  // what was asked for may take its time to open
        ASSERT_TRUE(game.LeaveWindows())
            << "There is no way out of " << game.OpenWindow()->Key() << " after " << toddler.LastActs();
        // New features fly to their places first, one after the other.
        ASSERT_TRUE(game.PassUntil(PlayedGame::CanTouchMainScreen, 120)) << toddler.LastActs();
        // What answers slowly may take its time, but nothing goes on for ever.
        constexpr double longest = 40;
        ASSERT_TRUE(game.PassUntil([&] { return Census::Take().waits <= restingWaits; }, longest))
            << toddler.LastActs();
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomTaps, testing::Range(1, 17));

}
