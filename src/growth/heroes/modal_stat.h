#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// What the equipped hero can do, in numbers.
class ModalStat : public ModalView {
public:
    Part<Object> rotStatInfo;
    Part<StatInfoUI> statInfoUI;  // hidden; the rows are its copies

    Task<> Initialize(const Args& args) override;

    FIELDS(rotStatInfo, statInfoUI)

private:
    WidgetList<StatInfoUI> _rows;
};
