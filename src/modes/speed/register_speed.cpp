#include "economy/rewards/resource_routes.h"
#include "modes/speed/speed_windows.h"
#include "modes/speed/x2_speed_service.h"
#include "player/save/player_save_load_service.h"

void RegisterSpeed() {
    PlayerSaveLoadService::Join(X2SpeedCollection);
    PlayerService::Join("X2SpeedService", PlayerServiceSteps::Of<X2SpeedService>());
    ResourceRoutes::Join(
        ResourceType::x2_speed,
        {.Add =
             [](const ResourceItem& item) {
                 PlayerService::X2SpeedService().OnAddSpeed(static_cast<TypeSpeed>(item.Id));
             },
         .Knows = [](const ResourceItem& item) { return IsDeclared(static_cast<TypeSpeed>(item.Id)); }});
    Single<ComponentTypes>().Register<ButtonSpeedUI, ModalX2PackUI>();
}
