#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "modes/waves/pause_window.h"
#include "ui/widget_list.h"

// The pause of a dungeon and of the tower.
class ModalStatModeSpecial : public PauseWindow {
public:
    Part<BaseButtonUI> btnExitDungeon;
    Part<Object> rotStatInfo;
    Part<StatInfoUI> statInfoUI;  // hidden; the rows are its copies

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(PauseWindow, btnExitDungeon, rotStatInfo, statInfoUI)

private:
    void Quit() override;

    WidgetList<StatInfoUI> _rows;
};
