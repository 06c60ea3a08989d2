#include <filesystem>

#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

// PICTURE=modal_energy ./test WindowPictures draws one window in full size into
// build/pictures/modal_energy.png; PICTURE_SIZE=1080x2340 and PICTURE_LANGUAGE=es choose another look.
std::string Wish(const char* name, const char* usual) {
    const char* value = std::getenv(name);
    return value ? value : usual;
}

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
        game.Pass(sample.seconds);
    }
    std::string pictures = Wish("PICTURE_FOLDER", SOURCE_DIR "/build/pictures");
    std::filesystem::create_directories(pictures);
    game.SavePicture(pictures + "/" + key + ".png");
}

}
