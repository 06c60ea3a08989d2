#include "economy/rewards/activity_reward_fly.h"
#include "lobby/popups/home_line.h"
#include "lobby/popups/pack_popups.h"
#include "windows/service/ui_service.h"

void RegisterPopups() {
    HomeLine::Join(HomeTurn::new_feature, [] {
        auto* flights = UIService::GetActivity<UIActivityRewardFly>(ActivityType::activity_reward_fly,
                                                                    UiConstant::ActivitiesNotification);
        return flights && flights->FlyNextFeature();
    });
    HomeLine::Join(HomeTurn::pack, [] { return Single<PackPopups>().ShowNext(); });
    Single<PackPopups>().Listen();
}
