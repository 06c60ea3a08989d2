#include "engine/tables.h"
#include "lobby/popups/activity_rate_us.h"
#include "lobby/popups/main_menu_show_service.h"
#include "lobby/popups/rate_us_service.h"
#include "platform/review_manager.h"

void RegisterRating() {
    auto& tables = Single<Tables>();
    tables.Register<RateUsConfigData>();
    tables.Register<MainMenuShowDataConfig>();
    PlayerSaveLoadService::Join(RateUsCollection);
    PlayerSaveLoadService::Join(MainMenuShowCollection);
    PlayerService::Join("RateUsService", PlayerServiceSteps::Of<RateUsService>());
    PlayerService::Join("MainMenuShowService", PlayerServiceSteps::Of<MainMenuShowService>());
    Single<ComponentTypes>().Register<ActivityRateUs, StoreReview>();
    Single<ReviewManager>().ask = StoreReview::Ask;
}
