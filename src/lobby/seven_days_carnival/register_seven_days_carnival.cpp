#include "core/text/localize_service.h"
#include "economy/rewards/resource_routes.h"
#include "economy/store/iap_confirm_service.h"
#include "engine/tables.h"
#include "lobby/seven_days_carnival/modal_seven_days_carnival.h"
#include "player/badges/notification_service.h"
#include "words/feature_calls.h"

void RegisterSevenDaysCarnival() {
    Single<Tables>().Register<SevenDaysCarnivalConfigData>();
    PlayerSaveLoadService::Join(SevenDaysCarnivalCollection);
    PlayerService::Join("SevenDaysCarnivalService", PlayerServiceSteps::Of<SevenDaysCarnivalService>());
    ResourceRoutes::Join(ResourceType::carnival_activity_point, {.Add = [](const ResourceItem& item) {
                             PlayerService::SevenDaysCarnivalService().AddActivityPoint(item.Quantity);
                         }});
    Single<FeatureCalls>().GetCurrentActivityPoint = [] {
        return PlayerService::SevenDaysCarnivalService().GetCurrentActivityPoint();
    };
    NotificationService::Join(NotificationType::SEVEN_DAYS_CARNIVAL,
                              [] { return PlayerService::SevenDaysCarnivalService().GetNotification(); });
    IAPConfirmService::Join(
        IAPProductType::seven_days_carnival,
        {.CanBuy =
             [](const std::string& packId) {
                 return PlayerService::SevenDaysCarnivalService().CanTakePack(packId);
             },
         .Grant =
             [](const std::string& packId) {
                 return PlayerService::SevenDaysCarnivalService().ClaimPackRewards(packId);
             },
         .GetName =
             [](const std::string& packId) {
                 const auto& table = Single<Tables>().Load<SevenDaysCarnivalConfigData>();
                 const EventPackConfig* pack = table.GetEventPack(packId).row;
                 return pack ? Localized(pack->localizeKey, pack->localizeParam) : packId;
             }});
    Single<ComponentTypes>()
        .Register<ModalSevenDaysCarnival, EventDayToggleUI, EventQuestUI, EventPackUI, IconActivityPointUI>();
}
