#pragma once
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"

// What the two loading screens share: the bar over the splash picture, and the way back into the game.
class LoadingView : public ActivityView {
public:
    Part<ProgressBar> slider;
    Part<Label> percentTxt;
    Part<Label> versionTxt;

    bool GoBack() override { return true; }  // nothing behind it can be reached

    FIELDS(slider, percentTxt, versionTxt)

protected:
    void ShowStart(std::string version);
    // Replaces the movement of the bar that is going on.
    void SetLoadingBar(float value, float duration, Ease ease);
    void SetPercent();

    // Runs it; an error in it is logged, and the player is offered another try.
    static Task<> RunOrOfferRetry(Task<> step);
    static void BeginLessons();
};
