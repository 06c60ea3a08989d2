#include "windows/overlays/activity_tutorial_dialog.h"

#include "windows/overlays/activity_tutorial.h"
#include "windows/service/ui_service.h"

Task<> TutorialHelper::ShowTutorialDialog(std::string content, std::function<void()> closeAction,
                                          float backgroundAlpha, BoardPosition boardPosition) {
    return UIService::OpenActivity(
        ActivityType::activity_tutorial_dialog,
        Args(std::move(content), std::move(closeAction), backgroundAlpha, boardPosition),
        {.layer = UiConstant::ActivityTutorial, .playAnimation = false});
}

Task<> ActivityTutorialDialog::Initialize(const Args& args) {
    auto [content, closeAction, alpha, position] =
        args.Read<std::string, std::function<void()>, float, BoardPosition>();
    _closeAction = std::move(closeAction);
    backdrop->color.a = alpha;
    board->Show(content, position);
    closeBtn->onClick.Listen(*this, [this] { GoBack(); });
    AudioUtils::PlayUISound(AudioClipName::hint).Forget();
    co_return;
}

bool ActivityTutorialDialog::GoBack() {
    UIService::HideActivity(ActivityType::activity_tutorial_dialog, false, UiConstant::ActivityTutorial)
        .Forget();
    if (auto closeAction = std::exchange(_closeAction, nullptr)) closeAction();
    return true;
}
