#include "engine/window.h"

#include <SDL.h>

#include <csignal>
#include <filesystem>

#include "engine/folders.h"
#include "engine/input.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

// The pictures are larger than the window, so most of their pixels must be left out.
TEST(Window, ShowsLargeTurnedPictures) {
    Game game;
    Window window({.width = 1080, .height = 1920, .isHidden = true});
    DrawList list;
    list.SetView(Single<Screen>().ToPixels(), -1);
    for (float degrees : {10.0f, 45.0f, 200.0f}) {
        PagePart part{0, 0.2f, 0.2f, 1, 1, {-750, -750, 1500, 1500}};
        list.AddPart(part, Placement::From({540, 960}, degrees, {1, 1}), Color());
    }
    window.Draw(list);
    window.Present();
    TemporaryFolder folder;
    window.SavePicture(folder.path + "/picture.png");
    EXPECT_GT(std::filesystem::file_size(folder.path + "/picture.png"), 10'000u);
}

// Between two parts of the window, a camera draws into a picture.
TEST(Window, AClipEndsWithItsPartOfTheWindow) {
    Game game;
    Window window({.width = 540, .height = 960, .isHidden = true});
    int drawnPage = Single<AssetStorage>().TakeDrawnPage(64, 64);
    Placement view = Single<Screen>().ToPixels();
    PagePart part{0, 0, 0, 1, 1, {0, 0, 1080, 1920}};
    DrawList list;
    list.SetView(view, -1);
    list.SetClip(list.AddClip({0, 0, 100, 100}));
    list.AddPart(part, Placement(), Color());
    list.SetClip(-1);
    list.SetView(Placement(), drawnPage);
    list.AddPart(part, Placement(), Color());
    list.SetView(view, -1);
    list.AddPart(part, Placement(), Color());
    window.Draw(list);
    TemporaryFolder folder;
    window.SavePicture(folder.path + "/picture.png");
    EXPECT_GT(std::filesystem::file_size(folder.path + "/picture.png"), 100'000u);
}

TEST(Window, TextInputIsActiveOnlyWhileItIsWanted) {
    Game game;
    Window window({.width = 54, .height = 96, .isHidden = true});
    std::unique_ptr<DeviceActions> machine = OpenDeviceActions();
    EXPECT_FALSE(SDL_IsTextInputActive());
    machine->SetTextInput(true);
    EXPECT_TRUE(SDL_IsTextInputActive());
    machine->SetTextInput(false);
    EXPECT_FALSE(SDL_IsTextInputActive());
}

// The close button may lead to a question. At the end of the desktop's session, nobody can answer it.
TEST(Window, ASignalEndsTheGameWithoutAQuestion) {
    Game game;
    Window window({.width = 54, .height = 96, .isHidden = true});
    std::vector<bool> isFinal;
    Single<Input>().Listen([&](const InputEvent& event) {
        if (event.kind == InputEvent::Kind::Quit) isFinal.push_back(event.isFinal);
    });
    SDL_Event close{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_CLOSE}};
    SDL_PushEvent(&close);
    window.ReadEvents();
    std::raise(SIGTERM);
    window.ReadEvents();
    Single<Input>().Deliver();
    EXPECT_THAT(isFinal, testing::ElementsAre(false, true));
}

}
