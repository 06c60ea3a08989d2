#include "platform/review_manager.h"

#include <charconv>

#include "engine/preferences.h"

namespace {

constexpr std::string_view STARS = "store_review_stars";

std::string Setting() { return Single<Preferences>().Get("store_review"); }

int SavedStars() {
    std::string saved = Single<Preferences>().Get(STARS);
    int stars = 0;
    std::from_chars(saved.data(), saved.data() + saved.size(), stars);
    return std::clamp(stars, 0, ReviewManager::MOST_STARS);
}

}

Task<std::optional<PlayReviewInfo>> ReviewManager::RequestReviewFlow() {
    co_await NextFrame();
    if (!ask || Setting() == "refuse") co_return std::nullopt;
    co_return PlayReviewInfo{SavedStars()};
}

Task<ReviewErrorCode> ReviewManager::LaunchReviewFlow(PlayReviewInfo info) {
    if (Setting() == "fail") co_return ReviewErrorCode::NotAvailable;
    int stars = 0;
    try {
        stars = co_await ask(info.stars);
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        co_return ReviewErrorCode::NotAvailable;
    }
    if (stars > 0) Single<Preferences>().Set(STARS, std::to_string(stars));
    co_return ReviewErrorCode::NoError;
}
