#pragma once
#include "platform/rewarded_ads.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "windows/buttons/base_button_ui.h"

// Replaces a video where the game has none: a countdown above everything else. Players who close it too early
// get no reward.
class RewardedVideo : public ActivityView {
public:
    Part<Label> secondsTxt;
    Part<ProgressBar> slider;
    Part<BaseButtonUI> closeBtn;

    static Task<RewardedAds::Answer> Watch(double seconds);

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;
    bool GoBack() override;
    void Cleanup() override { _answer.Set(RewardedAds::Answer::Closed); }

    FIELDS(secondsTxt, slider, closeBtn)

private:
    double _length = 0;
    double _passed = 0;
    Completion<RewardedAds::Answer> _answer;
};
