#pragma once
#include "engine/text.h"
#include "engine/tween.h"
#include "game/core/result_code.h"
#include "ui/progress_bar.h"

// The loading screen: carries the game from its launch to the loaded save and the running services, and shows
// how far it is.
class ActivityStartGame : public Component {
public:
    Part<ProgressBar> slider;
    Part<TextView> percentTxt;
    Part<TextView> versionTxt;
    Part<DrawGroup> group;

    void Started() override;

    template <class F>
    void Fields(F& f) {
        f(slider, "slider");
        f(percentTxt, "percentTxt");
        f(versionTxt, "versionTxt");
        f(group, "group");
    }

private:
    Task<> Initialize();
    Task<> InitializeFirebase();
    Task<> GoToGame();
    void SetLoadingBar(float value, float duration);
    void SetPercent();

    Tween _barTween;
    bool _haveInternet = false;
};
