#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "modes/dungeon/dungeon_results.h"
#include "modes/dungeon/dungeon_unlock_conditions.h"
#include "modes/dungeon/manager_mode_dungeon.h"
#include "modes/dungeon/modal_dungeon_level_select_ui.h"
#include "modes/dungeon/modal_dungeon_ui.h"
#include "modes/dungeon/screen_dungeon.h"
#include "player/badges/notification_service.h"

void RegisterDungeon() {
    auto& tables = Single<Tables>();
    tables.Register<DungeonConfigData>();
    tables.Register<DungeonRewardConfigData>();
    PlayerSaveLoadService::Join(DungeonCollection);
    PlayerService::Join("DungeonService", PlayerServiceSteps::Of<DungeonService>());
    UnlockConditionHelper::Join<DungeonTraitUnlockCondition>();
    UnlockConditionHelper::Join<DungeonRelicUnlockCondition>();
    ResourceRoutes::JoinBonus(ResourceType::bonus_ticket_dungeon,
                              [](int keys) { PlayerService::DungeonService().ChangeDailyBonusTicket(keys); });
    NotificationService::Join(NotificationType::DUNGEON,
                              [] { return PlayerService::DungeonService().GetNotification(); });
    constexpr std::pair<NotificationType, TypeDungeon> badges[] = {
        {NotificationType::DUNGEON_DEATH_COIN, TypeDungeon::death_coin_dungeon},
        {NotificationType::DUNGEON_RELIC, TypeDungeon::relic_dungeon},
        {NotificationType::DUNGEON_PET, TypeDungeon::pet_dungeon}};
    for (auto [badge, dungeon] : badges) {
        NotificationService::Join(
            badge, [dungeon] { return PlayerService::DungeonService().GetNotification(dungeon); });
    }
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ManagerModeDungeon, ScreenDungeon, ActivityWinDungeon, ActivityLoseDungeon>();
    types.Register<ModalDungeonUI, DungeonButtonUI, RewardDungeon, ModalDungeonLevelSelectUI>();
    types.Register<ModalDungeonInstruction>();
}
