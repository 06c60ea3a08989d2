#pragma once
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"

// The base of both loading screens: the progress bar, and another try after an error.
class LoadingView : public ActivityView {
public:
    Part<ProgressBar> slider;
    Part<Label> percentTxt;
    Part<Label> versionTxt;

    bool GoBack() override { return true; }  // nothing behind it can be reached with the back key

    FIELDS(slider, percentTxt, versionTxt)

protected:
    void ShowStart(std::string version);
    // Replaces a running animation of the bar.
    void SetLoadingBar(float value, float duration, Ease ease);
    void SetPercent();

    // Runs `step`. Logs an error in it, and lets the player try again.
    static Task<> RunOrOfferRetry(Task<> step);
    static void BeginLessons();
};
