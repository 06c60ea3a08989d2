#include "app/start/loading_view.h"

#include "app/start/start.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "lobby/tutorial/tutorial_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

void LoadingView::ShowStart(std::string version) {
    versionTxt->SetText(std::move(version));
    slider->SetValue(0);
    percentTxt->SetText("0%");
}

void LoadingView::SetLoadingBar(float value, float duration, Ease ease) {
    slider->TweenTo(value, duration).SetEase(ease).SetClock(TimeKind::Real).OnStep([this] { SetPercent(); });
}

void LoadingView::SetPercent() { percentTxt->SetText(UtilityGame::ToStatString(slider->Value())); }

Task<> LoadingView::RunOrOfferRetry(Task<> step) {
    std::string text;
    try {
        co_await step;
        co_return;
    } catch (const SaveOutOfReach& error) {
        LogHelper::LogException(error);
        text = Localized(error.textKey, error.fileName, error.problem);
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        text = Localized("start_failed");
    }
    co_await UIService::OpenModalPopupConfirm(RestartGame, std::move(text),
                                              {.textYes = Localized("try_again"),
                                               .onClickNo = RestartGame,
                                               .haveNoButton = false,
                                               .layerModal = UiConstant::ModalNotification});
}

void LoadingView::BeginLessons() {
    if (!Single<StartOptions>().isHomeQuiet) PlayerService::TutorialService().InitTutorials();
}
