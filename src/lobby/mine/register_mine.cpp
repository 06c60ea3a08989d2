#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "lobby/mine/modal_mine.h"
#include "modes/tower/modal_challenge.h"
#include "player/badges/notification_service.h"
#include "windows/service/ui_service.h"

void RegisterMine() {
    Single<Tables>().Register<MineConfigData>();
    PlayerSaveLoadService::Join(MineCollection);
    PlayerService::Join("MineService", PlayerServiceSteps::Of<MineService>());
    ResourceRoutes::JoinBonus(ResourceType::mine_bonus_max_pick_axe,
                              [](int axes) { PlayerService::MineService().ChangeBonusMaxAxe(axes); });
    ResourceRoutes::JoinBonus(ResourceType::mine_bonus_spirit_stone, [](int percent) {
        PlayerService::MineService().ChangeBonusSpiritStoneClaim(static_cast<float>(percent) / 100);
    });
    // The way to the lucky carts is in the mine, so the mine shows their badge too.
    NotificationService::Join(NotificationType::MINE, [] {
        return PlayerService::MineService().GetNotification() ||
               NotificationService::GetShowNotification(NotificationType::LUCKY_CART);
    });
    Challenge::Join(
        ChallengeType::mine,
        {.ticket = MoneyType::mine_axe,
         .progress = [] { return std::to_string(PlayerService::MineService().GetCurrentFloor()); },
         .maxTicket = [] { return PlayerService::MineService().GetMaxAxe(); },
         .enter = [] { UIService::OpenModalAsync(ModalType::modal_mine).Forget(); }});
    Single<ComponentTypes>().Register<ModalMine, GameplayMineUI, Array2DPoint, OpenChestUI, ChestStepUI>();
}
