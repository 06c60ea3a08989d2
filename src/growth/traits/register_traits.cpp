#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "growth/traits/sheet_trait_ui.h"
#include "growth/traits/trait_windows.h"
#include "player/badges/notification_service.h"

void RegisterTraits() {
    Single<Tables>().Register<TraitConfigData>();
    PlayerSaveLoadService::Join(TraitCollection);
    PlayerService::Join("TraitService", PlayerServiceSteps::Of<TraitService>());
    PlayerService::EffectService().Join(
        EffectSource::Traits, [] { return PlayerService::TraitService().GetAllActiveTraitEffects(); });
    NotificationService::Join(NotificationType::TRAIT,
                              [] { return PlayerService::TraitService().GetNotification(); });
    Single<ComponentTypes>()
        .Register<SheetTraitUI, TraitRowUI, TraitSynergyIcon, SynergyBuffUIController, SkillTabsUI,
                  ModalTraitAutoChangeUI, ModalTraitInfoUI, ItemViewTraitTypeUI, ItemViewTraitTypeRowUI,
                  ModalTraitSynergyUI, ItemViewSetSynergyUI, ModalTraitCompensate>();
}
