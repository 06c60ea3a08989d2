#include "windows/service/battle_screens.h"

#include "base/messenger.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

namespace {

struct Clouds {
    bool areComing = false;
};

void ShowTransition() {
    Single<Clouds>().areComing = true;
    WorldMessenger::Pub(TransitionMessage());
}

Task<Object*> OpenBattleScreen(GameplayMode mode) {
    static const std::map<GameplayMode, ScreenType> screens{
        {GameplayMode::campaign, ScreenType::screen_campaign},
        {GameplayMode::dungeon, ScreenType::screen_dungeon},
        {GameplayMode::tower, ScreenType::screen_tower}};
    auto screen = screens.find(mode);
    if (screen == screens.end()) co_return nullptr;  // these modes have their own window
    // The change of the screen is hidden behind the background of the clouds.
    constexpr double untilGroundIsThere = 0.7;
    if (std::exchange(Single<Clouds>().areComing, false)) co_await RealSeconds(untilGroundIsThere);
    UIService::CloseAllModals();  // a second finger may have opened one
    StackView* view = co_await UIService::OpenScreen(screen->second);
    co_return &view->GetObject();
}

Task<> ReturnToMainMenu(bool isPub) {
    constexpr int frames = 10;  // the battle must end first
    co_await Frames(frames);
    if (!UIService::GetScreen<ScreenView>(ScreenType::screen_main_menu)) {
        co_await UIService::OpenScreenAsync(ScreenType::screen_main_menu);
    } else if (isPub) {
        UIService::PubShowMainMenuScreen();
    }
}

}

void JoinBattleScreens() {
    FeatureCalls& calls = Single<FeatureCalls>();
    calls.OpenBattleScreen = OpenBattleScreen;
    calls.CloseBattleScreen = [] { UIService::CloseScreenAsync(false).Forget(); };
    calls.ShowTransition = ShowTransition;
    calls.ReturnToMainMenu = [](bool isPub) { ReturnToMainMenu(isPub).Forget(); };
}
