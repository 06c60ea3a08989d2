#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// The stage is won. Its button leads back to the menu.
class ActivityWinCampaign : public ActivityView {
public:
    Part<Label> txtChapter;
    Part<Label> txtProgress;
    Part<BaseButtonUI> btnNormal;

    Task<> Initialize(const Args& args) override;

    FIELDS(txtChapter, txtProgress, btnNormal)

private:
    void Leave();
};
