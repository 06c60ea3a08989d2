#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/afk_reward/modal_afk_reward.h"
#include "player/badges/notification_service.h"

void RegisterAfkReward() {
    Single<Tables>().Register<AfkRewardConfigData>();
    PlayerSaveLoadService::Join(AfkRewardCollection);
    PlayerService::Join("AfkRewardService", PlayerServiceSteps::Of<AfkRewardService>());
    auto addTime = [](int seconds) { PlayerService::AfkRewardService().AddBonusTimeAfk(seconds); };
    ResourceRoutes::Join(ResourceType::bonus_time_afk_reward,
                         {.Add = [=](const ResourceItem& item) { addTime(item.Quantity); },
                          .Sub = [=](const ResourceItem& item) { addTime(-item.Quantity); }});
    NotificationService::Join(NotificationType::AFK_REWARD,
                              [] { return PlayerService::AfkRewardService().GetNotification(); });
    Single<ComponentTypes>().Register<ModalAfkReward>();
}
