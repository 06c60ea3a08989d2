#include "lobby/community/community_service.h"
#include "player/badges/notification_service.h"
#include "words/feature_calls.h"

void RegisterCommunity() {
    PlayerSaveLoadService::Join(CommunityCollection);
    PlayerService::Join("CommunityService", PlayerServiceSteps::Of<CommunityService>());
    FeatureCalls& calls = Single<FeatureCalls>();
    calls.CanClaimCommunityReward = [] { return PlayerService::CommunityService().CanClaimRewards(); };
    calls.ClaimCommunityReward = [] { PlayerService::CommunityService().ClaimRewards(); };
    NotificationService::Join(NotificationType::COMMUNITY,
                              [] { return PlayerService::CommunityService().CanShowNotification(); });
}
