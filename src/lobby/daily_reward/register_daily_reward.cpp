#include "engine/tables.h"
#include "lobby/daily_reward/modal_daily_reward.h"
#include "player/badges/notification_service.h"

void RegisterDailyReward() {
    Single<Tables>().Register<DailyRewardConfigData>();
    PlayerSaveLoadService::Join(DailyRewardCollection);
    PlayerService::Join("DailyRewardService", PlayerServiceSteps::Of<DailyRewardService>());
    NotificationService::Join(NotificationType::DAILY_REWARD,
                              [] { return PlayerService::DailyRewardService().GetNotification(); });
    Single<ComponentTypes>().Register<ModalDailyReward, DailyRewardItem>();
}
