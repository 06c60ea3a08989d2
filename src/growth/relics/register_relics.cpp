#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "growth/relics/modal_relic_collection_ui.h"
#include "growth/relics/modal_relic_detail.h"
#include "growth/relics/modal_relic_new_unlock.h"
#include "growth/relics/modal_relic_ui.h"
#include "player/badges/notification_service.h"

void RegisterRelics() {
    Single<Tables>().Register<RelicConfigData>();
    PlayerSaveLoadService::Join(RelicCollection);
    PlayerService::Join("RelicService", PlayerServiceSteps::Of<RelicService>());
    PlayerService::EffectService().Join(EffectSource::Relics,
                                        [] { return PlayerService::RelicService().GetEffectBuff(); });
    NotificationService::Join(NotificationType::RELIC,
                              [] { return PlayerService::RelicService().GetNotification(); });
    Single<ComponentTypes>()
        .Register<ModalRelicUI, RelicEquippedUI, ModalRelicDetail, RelicItemUI, ModalRelicNewUnlock,
                  ModalRelicCollectionUI, RelicCollectionUI, RelicCollectionItemUI, ExpandButtonUI,
                  ModalView>();
}
