#include "economy/rewards/activity_reward_fly.h"
#include "engine/tables.h"
#include "lobby/popups/home_line.h"
#include "lobby/popups/main_menu_show_service.h"
#include "lobby/popups/pack_popups.h"
#include "lobby/shop/shop_service.h"
#include "windows/service/ui_service.h"

void RegisterPopups() {
    Single<Tables>().Register<MainMenuShowDataConfig>();
    PlayerSaveLoadService::Join(MainMenuShowCollection);
    PlayerService::Join("MainMenuShowService", PlayerServiceSteps::Of<MainMenuShowService>());
    PlayerService::ShopService().IsShowEndlessGear = [] {
        return PlayerService::MainMenuShowService().IsShowEndless(EndlessType::gear);
    };
    HomeLine::Join(HomeTurn::new_feature, [] {
        auto* flights = UIService::GetActivity<UIActivityRewardFly>(ActivityType::activity_reward_fly,
                                                                    UiConstant::ActivitiesNotification);
        return flights && flights->FlyNextFeature();
    });
    HomeLine::Join(HomeTurn::pack, [] { return Single<PackPopups>().ShowNext(); });
    Single<PackPopups>().Listen();
    HomeLine::Join(HomeTurn::window, [] { return PlayerService::MainMenuShowService().ShowMainMenu(); });
}
