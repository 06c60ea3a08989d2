#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/afk_reward/modal_afk_reward.h"
#include "player/badges/notification_service.h"

void RegisterAfkReward() {
    Single<Tables>().Register<AfkRewardConfigData>();
    PlayerSaveLoadService::Join(AfkRewardCollection);
    PlayerService::Join("AfkRewardService", PlayerServiceSteps::Of<AfkRewardService>());
    ResourceRoutes::JoinBonus(ResourceType::bonus_time_afk_reward, [](int seconds) {
        PlayerService::AfkRewardService().AddBonusTimeAfk(seconds);
    });
    NotificationService::Join(NotificationType::AFK_REWARD,
                              [] { return PlayerService::AfkRewardService().GetNotification(); });
    Single<ComponentTypes>().Register<ModalAfkReward>();
}
