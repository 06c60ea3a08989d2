#pragma once
#include "base/log.h"
#include "ui/label.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// For developers: the latest lines of the log over the game, errors in red. A button opens and closes them.
// It has a red dot if there are errors since it was last pressed.
class LogViewer : public Component {
public:
    static constexpr size_t MOST_LINES = 60;

    Part<BaseButtonUI> openBtn;
    Part<Object> panel;
    Part<ScrollView> scroll;
    Part<Label> line;  // hidden template for the lines

    // Opens the viewer, unless it is open already. It stays open after developer mode has ended.
    static Task<> Open();

    void Bind() override;
    void Update(float seconds) override;
    void Destroyed() override { LogHelper::SetListener(std::move(_listenerBefore)); }

    FIELDS(openBtn, panel, scroll, line)

private:
    struct Line {
        LogLevel level;
        std::string text;
    };
    void Add(Line added);
    void OnClickOpen();

    LogHelper::Listener _listenerBefore;
    std::deque<Line> _lines;
    WidgetList<Label> _shown;
    bool _isOld = false;  // the shown lines are out of date
};
