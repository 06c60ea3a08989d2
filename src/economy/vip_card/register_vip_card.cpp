#include "core/text/localize_service.h"
#include "economy/store/iap_confirm_service.h"
#include "economy/vip_card/modal_vip_card.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"

namespace {

void JoinCard(VipCardType type, NotificationType badge, IAPProductType product) {
    NotificationService::Join(
        badge, [type] { return PlayerService::VipCardService().CanClaimedVipCardDaily(type); });
    auto canBuy = [type](const std::string&) {
        const VipCardService& cards = PlayerService::VipCardService();
        return cards.IsSold(type) && (type != VipCardType::lifetime || !cards.IsHaveVipCard(type));
    };
    auto grant = [type](const std::string&) { return PlayerService::VipCardService().BuyVipCard(type); };
    auto getName = [type](const std::string&) {
        return Localized("vip_card") + ": " + Localized("vip_" + ToText(type));
    };
    IAPConfirmService::Join(product, {.CanBuy = canBuy, .Grant = grant, .GetName = getName});
}

}

void RegisterVipCard() {
    Single<Tables>().Register<VipCardConfigData>();
    PlayerSaveLoadService::Join(VipCardCollection);
    PlayerService::Join("VipCardService", PlayerServiceSteps::Of<VipCardService>());
    using enum IAPProductType;
    JoinCard(VipCardType::monthly, NotificationType::VIP_CARD_MONTHLY, monthly_vip_card_pack);
    JoinCard(VipCardType::lifetime, NotificationType::VIP_CARD_LIFETIME, lifetime_vip_card_pack);
    JoinCard(VipCardType::mine, NotificationType::VIP_CARD_MINE, mine_vip_card_pack);
    NotificationService::Join(NotificationType::VIP_CARD_DAILY,
                              [] { return PlayerService::VipCardService().CanClaimedDailyReward(); });
    NotificationService::Join(NotificationType::VIP_CARD,
                              [] { return PlayerService::VipCardService().GetNotification(); });
    Single<ComponentTypes>().Register<ModalVipCard, VipCardUI, BenefitCardUI>();
}
