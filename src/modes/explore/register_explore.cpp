#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "modes/explore/explore_service.h"
#include "modes/explore/modal_explore.h"

void RegisterExplore() {
    Single<Tables>().Register<ExploreConfigData>();
    PlayerSaveLoadService::Join(ExploreCollection);
    PlayerService::Join("ExploreService", PlayerServiceSteps::Of<ExploreService>());
    ResourceRoutes::JoinBonus(ResourceType::skip_explore,
                              [](int value) { PlayerService::ExploreService().SetSkipExplore(value); });
    ResourceRoutes::JoinBonus(ResourceType::bonus_reward_explore, [](int percent) {
        PlayerService::ExploreService().SetBonusExploreReward(percent);
    });
    Single<ComponentTypes>().Register<ManagerModeExplore, ModalExplore>();
}
