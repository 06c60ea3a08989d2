#include "app/developer/log_viewer.h"

#include "core/assets/asset_loader_service.h"
#include "core/assets/path_constants.h"
#include "windows/service/ui_controller.h"

namespace {

// Removes the tags that colour the lines of the log.
std::string WithoutTags(std::string text) {
    for (size_t begin = 0; (begin = text.find('<', begin)) != text.npos;) {
        size_t end = text.find('>', begin);
        std::string_view tag = std::string_view(text).substr(begin + 1, end - begin - 1);
        bool isKnown = tag.starts_with("color=") || tag == "/color" || tag == "b" || tag == "/b";
        if (end != text.npos && isKnown) {
            text.erase(begin, end - begin + 1);
        } else {
            ++begin;
        }
    }
    return text;
}

ColorRole RoleOf(LogLevel level) {
    switch (level) {
        case LogLevel::Error: return ColorRole::down;
        case LogLevel::Warning: return ColorRole::accent;
        default: return ColorRole::light;
    }
}

}

Task<> LogViewer::Open() {
    UIController* controller = UIController::Current();
    if (!controller || Single<Scene>().FindAny<LogViewer>(true)) co_return;
    const TemplateNode* viewer =
        co_await AssetLoaderService::LoadObject(std::string(PathConstants::REPORTER_BUG));
    Instantiate(*viewer, &controller->GetObject());
}

void LogViewer::Bind() {
    openBtn->onClick.Listen(*this, [this] { OnClickOpen(); });
    // Other threads log too: their lines are passed to the game's thread.
    auto listen = [this, viewer = Handle(this), post = Single<TaskLoop>().GetPoster()](
                      LogLevel level, const std::string& text) {
        std::string plain = WithoutTags(text);
        if (_listenerBefore) {
            _listenerBefore(level, text);
        } else {
            fmt::print(stderr, "{}\n", plain);
        }
        post([viewer, line = Line{level, std::move(plain)}] {
            if (viewer) viewer->Add(line);
        });
    };
    _listenerBefore = LogHelper::SetListener(listen);
}

void LogViewer::Add(Line added) {
    if (added.level == LogLevel::Error && !panel->IsActive()) openBtn->SetNoti(true);
    _lines.push_back(std::move(added));
    if (_lines.size() > MOST_LINES) _lines.pop_front();
    _isOld = true;
}

void LogViewer::OnClickOpen() {
    panel->SetActive(!panel->IsActiveSelf());
    openBtn->SetNoti(false);
}

void LogViewer::Update(float) {
    if (!panel->IsActive() || !std::exchange(_isOld, false)) return;
    _shown.Fill(_lines, *line, *line->GetObject().Parent(), [](Label& label, const Line& each) {
        label.SetText(each.text);
        label.SetRole(RoleOf(each.level));
    });
    scroll->SetVerticalPosition(0);  // the newest line is the last
}
