#include "lobby/popups/activity_rate_us.h"

#include "base/busy.h"
#include "engine/draw.h"
#include "engine/tables.h"
#include "lobby/popups/rate_us_service.h"
#include "platform/review_manager.h"
#include "player/settings/open_link.h"
#include "player/settings/setting_tables.h"
#include "windows/service/ui_service.h"

Task<> ActivityRateUs::Initialize(const Args&) {
    const std::string& form = Single<Tables>().Load<LinkConfigData>().feedback;
    _maybeLater->GetObject().SetActive(!form.empty());
    _rateUs->onClick.Listen(*this, [this] { Rate().Forget(); });
    _maybeLater->onClick.Listen(*this, [&form] {
        PlayerService::RateUsService().RateGame();
        OpenLink(form);
        Close();
    });
    _closeBtn->onClick.Listen(*this, [] { Close(); });
    co_return;
}

void ActivityRateUs::DidEnter(const Args&) { PlayerService::RateUsService().OnPopupOpened(); }

bool ActivityRateUs::GoBack() {
    Close();
    return true;
}

void ActivityRateUs::Close() { UIService::HideActivity(ActivityType::activity_rate_us).Forget(); }

// Hides this window while the rating window is open, and shows it again if that fails.
Task<> ActivityRateUs::Rate() {
    if (_isRating) co_return;
    Busy busy(*this, _isRating);
    Handle<DrawGroup> window(GetObject().Find<DrawGroup>());
    ReviewManager& store = Single<ReviewManager>();
    std::optional<PlayReviewInfo> info = co_await store.RequestReviewFlow();
    if (info) {
        if (window) window->alpha = 0;
        ReviewErrorCode error = co_await store.LaunchReviewFlow(*info);
        if (error == ReviewErrorCode::NoError) {
            PlayerService::RateUsService().RateGame();
            co_return Close();
        }
        LogHelper::LogError(ToText(error));
    }
    if (window) window->alpha = 1;
}

// ---- the stars ----

Task<int> StoreReview::Ask(int stars) {
    constexpr const char* key = "store_review";
    ActivityContainer* layer = UIController::FindActivities(UiConstant::Activities);
    if (!layer) throw std::runtime_error("There is no screen for a review");
    Completion<int> answer;
    {
        TouchBlock block;  // a double tap must not reach the home screen
        co_await layer->Show(key, Args(stars, answer), true);
    }
    int given = co_await answer.Result();
    co_await layer->Hide(key, true);
    co_return given;
}

Task<> StoreReview::Initialize(const Args& args) {
    auto [before, answer] = args.Read<int, Completion<int>>();
    _answer = answer;
    Choose(before);
    for (int star = 0; auto& button : stars) {
        button->onClick.Listen(*this, [this, number = ++star] { Choose(number); });
    }
    sendBtn->onClick.Listen(*this, [this] { _answer.Set(_chosen); });
    laterBtn->onClick.Listen(*this, [this] { GoBack(); });
    co_return;
}

void StoreReview::Choose(int stars) {
    _chosen = stars;
    for (int star = 0; auto& light : lights) light->SetActive(++star <= stars);
    sendBtn->SetInteractable(stars > 0);
}

bool StoreReview::GoBack() {
    _answer.Set(0);
    return true;
}
