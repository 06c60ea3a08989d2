#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "modes/explore/explore_service.h"
#include "modes/explore/modal_explore.h"

namespace {

void JoinRoute(ResourceType type, void (ExploreService::*change)(int)) {
    auto call = [change](int value) { (PlayerService::ExploreService().*change)(value); };
    ResourceRoutes::Join(type, {.Add = [=](const ResourceItem& item) { call(item.Quantity); },
                                .Sub = [=](const ResourceItem& item) { call(-item.Quantity); }});
}

}

void RegisterExplore() {
    Single<Tables>().Register<ExploreConfigData>();
    PlayerSaveLoadService::Join(ExploreCollection);
    PlayerService::Join("ExploreService", PlayerServiceSteps::Of<ExploreService>());
    JoinRoute(ResourceType::skip_explore, &ExploreService::SetSkipExplore);
    JoinRoute(ResourceType::bonus_reward_explore, &ExploreService::SetBonusExploreReward);
    Single<ComponentTypes>().Register<ManagerModeExplore, ModalExplore>();
}
