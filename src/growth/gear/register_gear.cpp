#include "core/text/gear_utils.h"
#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "growth/gear/billet_item_ui.h"
#include "growth/gear/billet_service.h"
#include "growth/gear/gear_item_info_ui.h"
#include "growth/gear/gear_service.h"
#include "growth/gear/modal_gear_combine.h"
#include "growth/gear/modal_gear_detail.h"
#include "growth/gear/modal_gear_list.h"
#include "growth/gear/sheet_equipment.h"
#include "growth/gear/sheet_gear_ui.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "words/feature_calls.h"

namespace {

void JoinRewards() {
    for (GearType gearType : GearConfigData::Slots) {
        ResourceRoutes::Join(
            GearUtils::GetResourceTypeByGearType(gearType),
            {.Add =
                 [gearType](const ResourceItem& item) {
                     PlayerService::GearService().EarnGear(
                         item.Id, GearUtils::GetGearRarityByResourceRarity(item.Rarity), item.RarityValue,
                         gearType);
                 },
             .Knows =
                 [gearType](const ResourceItem& item) {
                     return Single<Tables>().Load<GearConfigData>().FindGear(item.Id, gearType) &&
                            GearUtils::GetGearRarityByResourceRarity(item.Rarity) != GearRarity::none;
                 }});
    }
    FeatureCalls& calls = Single<FeatureCalls>();
    calls.IsGearSpecial = [](int gearId, GearType gearType) {
        return PlayerService::GearService().IsGearSpecial(gearId, gearType);
    };
    calls.GetBilletAmount = [](GearType gearType, GearRarity rarity) {
        return PlayerService::BilletService().GetAmount(gearType, rarity);
    };
}

void JoinBadges() {
    NotificationService::Join(NotificationType::GEAR,
                              [] { return PlayerService::GearService().GetNotification(); });
    constexpr std::pair<NotificationType, GearType> slots[] = {
        {NotificationType::GEAR_HELMET_SLOT, GearType::helmet},
        {NotificationType::GEAR_ARMOR_SLOT, GearType::armor},
        {NotificationType::GEAR_CHARM_SLOT, GearType::charm},
        {NotificationType::GEAR_SPELL_BOOK_SLOT, GearType::spell_book}};
    for (auto [badge, gearType] : slots) {
        NotificationService::Join(badge,
                                  [gearType] { return PlayerService::GearService().CanEquip(gearType); });
    }
}

}

void RegisterGear() {
    Single<Tables>().Register<GearConfigData>();
    PlayerSaveLoadService::Join(GearCollection);
    PlayerSaveLoadService::Join(BilletCollection);
    PlayerService::Join("GearService", PlayerServiceSteps::Of<GearService>());
    PlayerService::Join("BilletService", PlayerServiceSteps::Of<BilletService>());
    PlayerService::EffectService().Join(EffectSource::Gear,
                                        [] { return PlayerService::GearService().GetEquippedEffect(); });
    JoinRewards();
    JoinBadges();
    Single<ComponentTypes>()
        .Register<GearItemUI, GearItemInfoUI, GearRowUI, BilletItemUI, BlueprintItemUI, SheetGearUI,
                  SheetEquipment, GearEffectItemUI, ModalGearInfo, ModalGearDetail, ModalGearListUI,
                  ModalGearRecycle, CombineComponentUI, ModalGearCombine>();
}
