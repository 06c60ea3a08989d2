#include "engine/tables.h"
#include "lobby/popups/activity_rate_us.h"
#include "lobby/popups/home_line.h"
#include "lobby/popups/rate_us_service.h"
#include "platform/review_manager.h"

void RegisterRating() {
    Single<Tables>().Register<RateUsConfigData>();
    PlayerSaveLoadService::Join(RateUsCollection);
    PlayerService::Join("RateUsService", PlayerServiceSteps::Of<RateUsService>());
    Single<ComponentTypes>().Register<ActivityRateUs, StoreReview>();
    HomeLine::Join(HomeTurn::rating, [] { return PlayerService::RateUsService().ShowPopup(); });
    Single<ReviewManager>().ask = StoreReview::Ask;
}
