#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "lobby/quests/modal_quest_ui.h"
#include "lobby/quests/quest_service.h"
#include "lobby/quests/tab_quest_ui.h"
#include "player/badges/notification_service.h"

void RegisterQuests() {
    Single<Tables>().Register<DailyQuestDataConfig>();
    Single<Tables>().Register<WeeklyQuestDataConfig>();
    Single<Tables>().Register<QuestBonusDataConfig>();
    PlayerSaveLoadService::Join(QuestCollection);
    PlayerService::Join("DailyQuestService", PlayerServiceSteps::Of<DailyQuestService>());
    ResourceRoutes::Join(ResourceType::daily_quest_score, {.Add = [](const ResourceItem& item) {
                             PlayerService::DailyQuestService().AddScore(item.Quantity);
                         }});
    NotificationService::Join(NotificationType::QUEST, [] {
        return NotificationService::GetChildNotification(NotificationType::QUEST);
    });
    NotificationService::Join(NotificationType::DAILY_QUEST,
                              [] { return PlayerService::DailyQuestService().IsHaveClaimableQuest(); });
    NotificationService::Join(NotificationType::WEEKLY_QUEST,
                              [] { return PlayerService::QuestService().GetNotificationWeekly(); });
    Single<ComponentTypes>()
        .Register<ModalQuestUI, QuestInfoUI, BonusQuestRewardUI, QuestRewardBonusUI, TabQuestDailyUI,
                  TabQuestWeeklyUI>();
}
