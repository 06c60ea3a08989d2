#pragma once
#include "app/start/loading_view.h"

// The loading screen. It loads everything up to the main screen, and shows the progress.
class ActivityStartGame : public LoadingView {
public:
    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

private:
    Task<> Load();
    Task<> InitializeFirebase();
    // Returns true if the player must update first. Then nothing else is loaded.
    static bool CheckForceUpdate();
    void OnSelectedConflictData();

    Task<> GoToGame();
    Task<> GotoMainScreen(std::function<Task<>()> openMore = {});  // `openMore` runs before it is visible
    Task<> GotoCampaignTutorial();
    static Task<> LoadMainScreen();

    bool _haveInternet = false;
};
