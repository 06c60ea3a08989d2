#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "modes/pause/pause_window.h"
#include "ui/widget_list.h"

// One stat of the hero, and what the merchants have added to it.
class StatInfoCampaign : public StatInfoUI {
public:
    void FillData(StatType type, float valueInfo, float valueIncrease);
};

// What the player sees when he pauses a run, and his way out of it.
class ModalStatCampaign : public PauseWindow {
public:
    Part<BaseButtonUI> btnExitCampaign;
    Part<Object> rotStatInfo;
    Part<StatInfoCampaign> statInfoUI;  // hidden; the rows are its copies

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(PauseWindow, btnExitCampaign, rotStatInfo, statInfoUI)

private:
    void FillData();
    void Quit() override;

    WidgetList<StatInfoCampaign> _stats;
};
