#pragma once
#include "app/start/loading_view.h"

// The loading screen: carries the game from its launch to the main screen, and shows how far it is.
class ActivityStartGame : public LoadingView {
public:
    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

private:
    Task<> Load();
    Task<> InitializeFirebase();
    // True when the player has to update first: then nothing else is loaded.
    static bool CheckForceUpdate();
    void OnSelectedConflictData();

    Task<> GoToGame();
    Task<> GotoMainScreen(std::function<Task<>()> openMore = {});  // before the player sees it
    Task<> GotoCampaignTutorial();
    static Task<> LoadMainScreen();

    bool _haveInternet = false;
};
