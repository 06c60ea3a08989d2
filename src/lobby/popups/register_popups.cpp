#include "economy/rewards/activity_reward_fly.h"
#include "engine/tables.h"
#include "lobby/popups/activity_rate_us.h"
#include "lobby/popups/home_line.h"
#include "lobby/popups/main_menu_show_service.h"
#include "lobby/popups/pack_popups.h"
#include "lobby/popups/rate_us_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/explore/explore_service.h"
#include "platform/review_manager.h"
#include "windows/service/ui_service.h"

void RegisterPopups() {
    Single<Tables>().Register<MainMenuShowDataConfig>();
    Single<Tables>().Register<RateUsConfigData>();
    PlayerSaveLoadService::Join(MainMenuShowCollection);
    PlayerSaveLoadService::Join(RateUsCollection);
    PlayerService::Join("MainMenuShowService", PlayerServiceSteps::Of<MainMenuShowService>());
    PlayerService::Join("RateUsService", PlayerServiceSteps::Of<RateUsService>());
    PlayerService::ShopService().IsShowEndlessGear = [] {
        return PlayerService::MainMenuShowService().IsShowEndless(EndlessType::gear);
    };
    Single<ReviewManager>().ask = StoreReview::Ask;

    HomeLine::Join(HomeTurn::new_feature, [] {
        auto* flights = UIService::GetActivity<UIActivityRewardFly>(ActivityType::activity_reward_fly,
                                                                    UiConstant::ActivitiesNotification);
        return flights && flights->FlyNextFeature();
    });
    // Offers and windows wait until the player has continued or ended an unfinished run.
    HomeLine::Join(HomeTurn::rating_or_pack, [] {
        return PlayerService::CampaignService().HaveOldData() ||
               PlayerService::ExploreService().IsPlayExplore();
    });
    HomeLine::Join(HomeTurn::rating_or_pack, [] { return Single<PackPopups>().ShowNext(); });
    HomeLine::Join(HomeTurn::window, [] { return PlayerService::MainMenuShowService().ShowMainMenu(); });
    Single<PackPopups>().Listen();
    Single<ComponentTypes>().Register<ActivityRateUs, StoreReview>();
}
