#pragma once
#include "engine/tween.h"
#include "game/core/result_code.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"

// What the force-update window shows.
struct ForceUpdateData {
    std::string oldVersion;
    std::string newVersion;
};

// The loading screen: carries the game from its launch to the main screen, and shows how far it is.
class ActivityStartGame : public ActivityView {
public:
    Part<ProgressBar> slider;
    Part<Label> percentTxt;
    Part<Label> versionTxt;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

    template <class F>
    void Fields(F& f) {
        f(slider, "slider");
        f(percentTxt, "percentTxt");
        f(versionTxt, "versionTxt");
    }

private:
    // Offers another try for whatever fails on the way.
    Task<> Start();
    Task<> Load();
    Task<> InitializeFirebase();
    // True when the player has to update first: then nothing else is loaded.
    bool CheckForceUpdate();
    Task<> GoToGame();
    void OnSelectedConflictData();
    Task<> GotoMainScreen();
    void OfferRetry();

    void SetLoadingBar(float value, float duration);
    void SetPercent();

    Tween _barTween;
    bool _haveInternet = false;
};
