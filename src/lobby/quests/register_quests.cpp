#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "lobby/quests/modal_quest_ui.h"
#include "player/badges/notification_service.h"

void RegisterQuests() {
    Single<Tables>().Register<DailyQuestDataConfig>();
    PlayerSaveLoadService::Join(QuestCollection);
    PlayerService::Join("DailyQuestService", PlayerServiceSteps::Of<DailyQuestService>());
    ResourceRoutes::Join(ResourceType::daily_quest_score, {.Add = [](const ResourceItem& item) {
                             PlayerService::DailyQuestService().AddScore(item.Quantity);
                         }});
    NotificationService::Join(NotificationType::DAILY_QUEST,
                              [] { return PlayerService::DailyQuestService().IsHaveClaimableQuest(); });
    Single<ComponentTypes>().Register<ModalQuestUI, QuestInfoUI, BonusQuestRewardUI, QuestRewardBonusUI>();
}
