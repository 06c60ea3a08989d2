#include "player/tracking/apps_flyer_service.h"
#include "player/tracking/tracking_service.h"

void RegisterTracking() {
    PlayerSaveLoadService::Join(TrackingCollection);
    PlayerService::Join("TrackingService", PlayerServiceSteps::Of<TrackingService>());
    Single<AppsFlyerService>();  // must listen before the first new player
}
