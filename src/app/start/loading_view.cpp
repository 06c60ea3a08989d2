#include "app/start/loading_view.h"

#include "app/start/start.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "growth/traits/trait_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/explore/explore_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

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

void LoadingView::OfferOldGame(bool announcesMainMenu) {
    const FeatureCalls& calls = Single<FeatureCalls>();
    if (!calls.HaveTutTrigger()) {
        Guarded([&] { CheckDataPlayOld(announcesMainMenu); });
        return;
    }
    if (announcesMainMenu) UIService::PubShowMainMenuScreen();
    calls.OnDoneAllTutCanTrigger([=] { CheckDataPlayOld(announcesMainMenu); });
}

void LoadingView::CheckDataPlayOld(bool announcesMainMenu) {
    auto offerCampaign = [] { return PlayerService::CampaignService().ShowPopUpPlayOldGame(); };
    bool isExploring = PlayerService::ExploreService().IsPlayExplore();
    if (isExploring) PlayerService::ExploreService().ShowPopUpPlayOldGame(offerCampaign);
    bool isCampaignOffered = !isExploring && offerCampaign();
    if (announcesMainMenu && !isCampaignOffered) UIService::PubShowMainMenuScreen();
    PlayerService::TraitService().CheckCompensateTrait();
}
