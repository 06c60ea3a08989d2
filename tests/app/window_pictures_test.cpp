#include "tests/app/contact_sheet.h"
#include "tests/app/played_game.h"
#include "tests/app/window_faults.h"
#include "tests/app/window_samples.h"
#include "tests/captured_log.h"
#include "tests/picture_folder.h"
#include "tests/test.h"

namespace {

const AddSamples home({{"home", [] {}}});

std::string Wish(const char* name, const std::string& usual) {
    const char* value = std::getenv(name);
    return value ? value : usual;
}

// PICTURE=modal_energy ./test WindowPictures draws one window in full size into
// build/pictures/modal_energy.png. PICTURE_SIZE=1080x2340, PICTURE_LANGUAGE=es and PICTURE_SECONDS=0.3 change
// the size, the language and the moment.
TEST(WindowPictures, OneWindow) {
    std::string key = Wish("PICTURE", "");
    if (key.empty()) GTEST_SKIP();
    int width = 1080, height = 1920;
    std::sscanf(Wish("PICTURE_SIZE", "1080x1920").c_str(), "%dx%d", &width, &height);
    TemporaryFolder folder;
    PlayedGame game(folder.path, width, height, Wish("PICTURE_LANGUAGE", "en"));
    ASSERT_TRUE(game.PassUntilMainScreen());
    game.Pass(1);
    for (const WindowSample& sample : WindowSamples()) {
        if (sample.key != key) continue;
        sample.open();
        game.Pass(std::stod(Wish("PICTURE_SECONDS", std::to_string(sample.seconds))));
    }
    game.SavePicture(PictureFolder() / (key + ".png"));
}

// ---- every window ----

struct Shape {
    int width, height;  // units
};
constexpr std::array SHAPES{Shape{1080, 1920}, Shape{1080, 2340}, Shape{1080, 2520}, Shape{1440, 1920}};
constexpr int UNITS_PER_PIXEL = 3;

class EveryWindow : public testing::TestWithParam<std::string> {
protected:
    using Faults = std::map<std::string, std::set<std::string>>;

    // A game that shows one sample in one shape after the other.
    class Look {
    public:
        Look(const WindowSample& sample, const std::string& language, const Shape& first)
            : _sample(sample),
              _language(language),
              _game(_folder.path, 1440 / UNITS_PER_PIXEL, 2520 / UNITS_PER_PIXEL, language) {
            TakeShape(first);
            EXPECT_TRUE(_game.PassUntilMainScreen());
            _game.Pass(1);
            if (sample.key == "home") return;
            for (const Shape& shape : SHAPES) {
                TakeShape(shape);
                for (std::string& fault : FaultsNow()) _faultsBelow.insert(std::move(fault));
            }
            TakeShape(first);
            auto seenBefore = Seen();
            _log.lines.clear();
            sample.open();
            _game.Pass(sample.seconds);
            EXPECT_NE(Seen(), seenBefore) << sample.key << " does not open";
            EXPECT_TRUE(IsOpen(sample.key)) << "did not open, or has already closed";
        }

        // Adds the faults of this shape to `faults`.
        void Check(const Shape& shape, Faults& faults) {
            TakeShape(shape);
            std::string look = fmt::format("{}_{}x{}", _language, shape.width, shape.height);
            for (const std::string& fault : FaultsNow()) {
                bool isMeant = std::ranges::any_of(_sample.intended, [&](const std::string& part) {
                    return fault.find(part) != fault.npos;
                });
                if (!isMeant && !_faultsBelow.contains(fault)) faults[fault].insert(look);
            }
            for (const std::string& error : _log.lines) faults["logged: " + error].insert(look);
            _log.lines.clear();
            _game.SavePicture(PictureFolder() / fmt::format("{}_{}.png", _sample.key, look));
        }

    private:
        // Returns the open windows and the number of vertices. The number alone is not enough: a fight may
        // need as many as the home.
        static std::pair<std::vector<std::string>, size_t> Seen() {
            std::vector<std::string> windows;
            for (const Handle<WindowView>& window : PlayedGame::Windows()) windows.push_back(window->Key());
            return {std::move(windows), Single<Painter>().Paint().vertices.size()};
        }
        // The sample "modal_energy_developer" shows the window "modal_energy". Returns true for samples that
        // show no window.
        static bool IsOpen(std::string key) {
            auto isWindow = [&] {
                return ParseEnum<ModalType>(key) || ParseEnum<ActivityType>(key) ||
                       ParseEnum<SheetType>(key) || ParseEnum<ScreenType>(key);
            };
            while (!isWindow()) {
                if (key.find('_') == key.npos) return true;
                key.resize(key.rfind('_'));
            }
            const Object* window = PlayedGame::Find(key);
            return window && window->IsActive();
        }
        void TakeShape(const Shape& shape) {
            _game.TakeSize(shape.width / UNITS_PER_PIXEL, shape.height / UNITS_PER_PIXEL);
            _game.Pass(0.1);
        }
        static std::vector<std::string> FaultsNow() {
            std::vector<std::string> faults;
            for (const Handle<WindowView>& window : PlayedGame::Windows()) {
                for (std::string& fault : FindFaults(window->GetObject())) faults.push_back(std::move(fault));
            }
            return faults;
        }

        const WindowSample& _sample;
        std::string _language;
        CapturedLog _log;
        TemporaryFolder _folder;
        PlayedGame _game;
        std::set<std::string> _faultsBelow;  // faults of the main screen, which has its own picture
    };
};

TEST_P(EveryWindow, LooksRightInAllShapesAndLanguages) {
    const WindowSample& sample = *std::ranges::find(WindowSamples(), GetParam(), &WindowSample::key);
    Faults faults;
    // The sample opens on the shortest screen in English and on the longest one in Spanish. Then the window
    // is stretched to the other shapes.
    for (auto [language, first] : {std::pair{"en", SHAPES[0]}, {"es", SHAPES[2]}}) {
        Look look(sample, language, first);
        for (const Shape& shape : SHAPES) look.Check(shape, faults);
    }
    for (const auto& [fault, looks] : faults) {
        std::string where =
            looks.size() == 2 * SHAPES.size() ? "everywhere" : fmt::format("{}", fmt::join(looks, " "));
        ADD_FAILURE() << sample.key << ": " << fault << " (" << where << ")";
    }
}

INSTANTIATE_TEST_SUITE_P(Windows, EveryWindow, testing::ValuesIn(SampleKeys()),
                         [](const auto& test) { return test.param; });

// scripts/run_tests.sh runs this test when all pictures exist.
TEST(WindowPictures, ContactSheet) {
    if (Wish("CONTACT_SHEET", "").empty()) GTEST_SKIP();
    Game game;
    std::vector<SheetPicture> pictures;
    for (const std::string& key : SampleKeys()) {
        pictures.push_back({key, PictureFolder() / fmt::format("{}_en_1080x1920.png", key)});
    }
    DrawContactSheet(pictures, PictureFolder() / "all_windows.png");
}

}
