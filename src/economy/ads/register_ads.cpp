#include "economy/ads/ads_service.h"
#include "economy/ads/rewarded_video.h"
#include "economy/rewards/resource_routes.h"
#include "player/save/player_save_load_service.h"
#include "words/feature_calls.h"

void RegisterAds() {
    PlayerSaveLoadService::Join(AdsCollection);
    PlayerService::Join("AdsService", PlayerServiceSteps::Of<AdsService>());
    Single<ComponentTypes>().Register<RewardedVideo>();
    Single<RewardedAds>().watch = RewardedVideo::Watch;
    ResourceRoutes::Join(
        ResourceType::remove_ad, {.Add = [](const ResourceItem&) {
            PlayerService::AdsService().OnAddNewRemoveAd(PlayerAdsCollection::INFINITY_DURATION);
        }});

    Single<FeatureCalls>().CanActiveRemoveAd = [] { return PlayerService::AdsService().CanActiveRemoveAd(); };
}
