#include "engine/tables.h"
#include "modes/tower/activity_purchase_ticket_tower.h"
#include "modes/tower/activity_tower.h"
#include "modes/tower/manager_mode_tower.h"
#include "modes/tower/modal_challenge.h"
#include "modes/tower/screen_tower.h"
#include "modes/tower/tower_results.h"
#include "player/badges/notification_service.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

void RegisterTower() {
    Single<Tables>().Register<TowerConfigData>();
    PlayerSaveLoadService::Join(TowerCollection);
    PlayerService::Join("TowerService", PlayerServiceSteps::Of<TowerService>());
    NotificationService::Join(NotificationType::TOWER,
                              [] { return PlayerService::TowerService().GetNotification(); });
    auto maxTicket = [] { return PlayerService::TowerService().GetMaxTicketToClaimFree(); };
    Single<FeatureCalls>().GetMaxTicketToClaimFree = maxTicket;
    Challenge::Join(ChallengeType::tower,
                    {.ticket = MoneyType::tower_ticket,
                     .progress =
                         [] {
                             const TowerService& tower = PlayerService::TowerService();
                             return fmt::format("{}-{}", tower.CurrentLevel(), tower.CurrentFloor());
                         },
                     .maxTicket = maxTicket,
                     .enter = [] { UIService::OpenActivity(ActivityType::activity_tower).Forget(); }});
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ManagerModeTower, ScreenTower, ActivityWinTower, ActivityLoseTower>();
    types.Register<ActivityTower, AutoPlayToggleUI, UIOpenChestTower>();
    types.Register<ActivityPurchaseTicketTower, TowerCooldownUI, ModalChallenge, UIChallengeButton>();
}
