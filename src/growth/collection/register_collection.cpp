#include "engine/tables.h"
#include "growth/collection/modal_collection_ui.h"
#include "growth/collection/modal_info_item.h"
#include "player/badges/notification_service.h"

void RegisterCollection() {
    Single<Tables>().Register<CollectionConfigData>();
    PlayerSaveLoadService::Join(CollectionData);
    PlayerService::Join("CollectionService", PlayerServiceSteps::Of<CollectionService>());
    for (auto badge : {NotificationType::COLLECTION, NotificationType::COLLECTION_WEAPON}) {
        NotificationService::Join(badge, [] { return PlayerService::CollectionService().GetNotification(); });
    }
    Single<ComponentTypes>()
        .Register<ItemWeaponCollectionUI, WeaponCollectionUI, SheetWeaponCollection, ModalCollectionUI,
                  CheatCollection, InfoWeaponUI, TagInfoWeapon, ModalInfoItem>();
}
