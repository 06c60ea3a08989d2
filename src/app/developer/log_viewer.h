#pragma once
#include "base/log.h"
#include "ui/label.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// For developers: the latest lines of the log over the game, errors in red. Its button opens and closes them,
// and has a dot while there is an error that nobody has looked at.
class LogViewer : public Component {
public:
    static constexpr size_t MOST_LINES = 60;

    Part<BaseButtonUI> openBtn;
    Part<Object> panel;
    Part<ScrollView> scroll;
    Part<Label> line;  // the sample of all lines

    // There is one for the whole game; it stays, also when the developer mode ends.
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
    bool _isOld = false;  // what is shown
};
