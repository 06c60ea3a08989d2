#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// The stats of the equipped hero.
class ModalStat : public ModalView {
public:
    Part<Object> rotStatInfo;
    Part<StatInfoUI> statInfoUI;  // hidden; the rows are its copies

    Task<> Initialize(const Args& args) override;

    FIELDS(rotStatInfo, statInfoUI)

private:
    WidgetList<StatInfoUI> _rows;
};
