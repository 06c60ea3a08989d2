#pragma once
#include <ranges>

#include "app/start/start.h"
#include "base/random.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/input.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/temporary_folder.h"
#include "ui/button.h"
#include "ui/label.h"
#include "windows/service/ui_service.h"

// Plays the whole game by taps, in a hidden window. The game ends with this object. A new object on the same
// folder is the next start.
class PlayedGame {
public:
    // Paints every frame. Otherwise only one frame in 16 is painted, to find errors of painting.
    bool isWatched = false;

    explicit PlayedGame(const std::string& dataFolder, int width = 270, int height = 480,
                        const std::string& language = "en", bool isHomeQuiet = true) {
        Single<Folders>().data = dataFolder;
        Single<Device>().culture = language;
        Single<DeviceClock>().Hold(DateTime::FromDate(2026, 5, 4, 12));
        _window = &_game.Provide(
            std::make_unique<Window>(Window::Options{.width = width, .height = height, .isHidden = true}));
        Single<AssetStorage>().ChooseDensity(Single<Screen>().PixelsPerUnit());
        StartGame(*_window, {.beginsInBattle = false, .isHomeQuiet = isHomeQuiet});
        Single<Random>().Seed(1);  // the same fights and draws each time
    }

    void Pass(double seconds) {
        for (double left = seconds; left > 0; left -= FRAME) PassFrame();
    }
    void PassFrame(double seconds = FRAME) {
        constexpr int painted = 16;
        FrameLoop& frame = Single<FrameLoop>();
        frame.isWatched = isWatched || frame.FrameCount() % painted == 0;
        Single<DeviceClock>().Advance(seconds);
        frame.Run(seconds);
    }
    // Returns false if the condition does not become true within `longest` seconds.
    bool PassUntil(const std::function<bool()>& condition, double longest = 15) {
        for (double left = longest; left > 0 && !condition(); left -= FRAME) PassFrame();
        return condition();
    }
    bool PassUntilMainScreen() {
        bool isThere = PassUntil([] {
            const WindowContainer* loading = UIController::FindLayer(UiConstant::ActivityLoading);
            const WindowContainer* screens = UIController::FindLayer(UiConstant::Screens);
            return screens && !screens->Entries().empty() && loading->Entries().empty();
        });
        _always.clear();
        for (const Handle<WindowView>& window : Windows()) _always.insert(window->Key());
        // These windows may have opened right at the start. They do not belong to the main screen.
        for (std::string_view layer : {UiConstant::Modals, UiConstant::Activities}) {
            for (const auto& open : UIController::FindLayer(layer)->Entries())
                _always.erase(open.view->Key());
        }
        return isThere;
    }
    // Returns whether a touch reaches the main screen: no window covers it.
    static bool CanTouchMainScreen() {
        constexpr Vector2 middleOfBar{540, 90};
        const TouchTarget* target = Single<Touches>().FindTarget(middleOfBar);
        return target && target->GetObject().FindInParents<ScreenView>();
    }

    void Touch(InputEvent::Kind kind, Vector2 position) {
        Single<Input>().Add({.kind = kind, .position = position});
    }
    void TapAt(Vector2 position) {
        Touch(InputEvent::Kind::PointerDown, position);
        PassFrame();
        Touch(InputEvent::Kind::PointerUp, position);
        PassFrame();
    }
    // Taps the middle of a widget as a player would. Returns false if the widget does not exist or something
    // covers it. A path like "modal_energy/free/claim" names the window and the parts inside it.
    bool Tap(std::string_view path) {
        Object* object = Find(path);
        if (!object || !object->IsActive()) return false;
        Vector2 middle = object->Find<UiRect>()->WorldBox().Center();
        const TouchTarget* target = Single<Touches>().FindTarget(middle);
        if (!target || !target->GetObject().IsInside(*object)) return false;
        TapAt(middle);
        return true;
    }
    // Taps a text inside a widget, for example to choose a row of a list.
    void TapText(std::string_view path, std::string_view text) {
        for (const Label* label : Find(path)->FindAll<Label>()) {
            if (label->Text() == text) return TapAt(label->GetObject().Find<UiRect>()->WorldBox().Center());
        }
        throw std::runtime_error(fmt::format("{} does not show '{}'", path, text));
    }
    void PressBack() {
        Single<Input>().Add({.kind = InputEvent::Kind::Key, .key = InputEvent::KeyCode::Back});
        PassFrame();
    }
    static Object* Find(std::string_view path) {
        Object* object = &Single<Scene>().Root();
        while (object && !path.empty()) {
            size_t end = std::min(path.find('/'), path.size());
            object = object->FindObject(path.substr(0, end));
            path.remove_prefix(std::min(end + 1, path.size()));
        }
        return object;
    }
    // Throws if there is no such object. Then this test fails, and the next ones still run.
    static Object& Get(std::string_view path) {
        Object* object = Find(path);
        return object ? *object : throw std::runtime_error(fmt::format("{} does not exist", path));
    }

    void SavePicture(const std::string& file) {
        _window->Draw(Single<Painter>().Paint());
        _window->SavePicture(file);
    }
    Window& GetWindow() { return *_window; }
    // Acts as if the player had resized the window. It must have been created large enough.
    static void TakeSize(int width, int height) { Single<Screen>().SetPixels(width, height); }

    // Returns the open windows of all layers, the topmost last. Tabs count as parts of their window.
    static std::vector<Handle<WindowView>> Windows() {
        std::vector<Handle<WindowView>> windows;
        for (const auto& layer : UIController::Current()->GetObject().Children()) {
            for (const auto& object : layer->Children()) {
                auto* window = object->IsActive() ? object->Find<WindowView>() : nullptr;
                if (window) windows.emplace_back(window);
            }
        }
        return windows;
    }
    // Returns the topmost window that does not belong to the main screen, or an empty handle.
    Handle<WindowView> OpenWindow() const {
        for (const Handle<WindowView>& window : Windows() | std::views::reverse) {
            if (!_always.contains(window->Key())) return window;
        }
        return {};
    }
    // Returns to the main screen as a player would: with the Back key, or with taps on the buttons of the
    // topmost window. Returns false if a window cannot be left.
    bool LeaveWindows() {
        PlayerService::CampaignService().SetTutDone();  // new players cannot leave the first stage
        constexpr int patience = 400;
        constexpr double moment = 0.4;
        if (Find("ui/drop_down")) TapAt({1, 1});  // an open list covers everything; a tap beside it closes it
        Random random(1);  // a fixed order could open and close the same question for ever
        for (int attempt = 0; attempt < patience; ++attempt) {
            Handle<WindowView> window = OpenWindow();
            if (!window) return true;
            std::vector<Vector2> buttons;
            AddButtons(window->GetObject(), buttons);
            // Tries these buttons first: random taps would take long to leave a battle or an exploration.
            constexpr std::array waysOut = {"modal_stat_campaign/quit", "modal_stat_special_mode/quit",
                                            "screen_campaign/setting",  "screen_dungeon/setting",
                                            "screen_tower/setting",     "modal_explore/close"};
            if (std::ranges::any_of(waysOut, [this](const char* button) { return Tap(button); })) {
                Pass(moment);
                Tap("activity_confirm_noti/yes");
            } else if (attempt == 0 || buttons.empty() || random.Range(0, 3) == 0) {
                PressBack();
            } else {
                TapAt(buttons[random.Range(0, static_cast<int>(buttons.size()))]);
            }
            Pass(moment);
        }
        return false;
    }
    static void AddButtons(const Object& object, std::vector<Vector2>& places) {
        if (!object.IsActive()) return;
        if (object.Find<Button>()) places.push_back(object.Find<UiRect>()->WorldBox().Center());
        for (const auto& child : object.Children()) AddButtons(*child, places);
    }

    static constexpr double FRAME = 1 / 30.0;

private:
    Game _game;
    Window* _window;
    std::set<std::string> _always;  // the windows that belong to the main screen
};

// What the player sees. Paths are those of PlayedGame::Tap().
inline bool IsShown(std::string_view path) {
    const Object* object = PlayedGame::Find(path);
    return object && object->IsActive();
}
inline std::string Read(std::string_view path) { return PlayedGame::Get(path).Find<Label>()->Text(); }
