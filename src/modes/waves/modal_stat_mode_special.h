#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "modes/waves/pause_window.h"
#include "ui/widget_list.h"

// The pause window of dungeons and of the tower.
class ModalStatModeSpecial : public PauseWindow {
public:
    Part<BaseButtonUI> btnExitDungeon;
    Part<Object> rotStatInfo;
    Part<StatInfoUI> statInfoUI;  // hidden template for the rows

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(PauseWindow, btnExitDungeon, rotStatInfo, statInfoUI)

private:
    void Quit() override;

    WidgetList<StatInfoUI> _rows;
};
