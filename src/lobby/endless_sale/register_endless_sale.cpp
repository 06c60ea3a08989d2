#include "core/text/localize_service.h"
#include "economy/store/iap_confirm_service.h"
#include "engine/tables.h"
#include "lobby/endless_sale/modal_endless_sale.h"
#include "player/badges/notification_service.h"

void RegisterEndlessSale() {
    Single<Tables>().Register<EndlessSaleConfigData>();
    PlayerSaveLoadService::Join(EndlessSaleCollection);
    PlayerService::Join("EndlessSaleService", PlayerServiceSteps::Of<EndlessSaleService>());
    NotificationService::Join(NotificationType::ENDLESS_SALE,
                              [] { return PlayerService::EndlessSaleService().GetNotification(); });
    auto canBuy = [](const std::string& id) { return PlayerService::EndlessSaleService().CanBuy(id); };
    auto grant = [](const std::string& id) { return PlayerService::EndlessSaleService().BuyEndlessPack(id); };
    auto getName = [](const std::string& id) {
        auto type = EndlessType::gear;
        PlayerService::EndlessSaleService().FindPaidStep(id, type);
        return Localized("endless_sale_" + ToText(type));
    };
    IAPConfirmService::Join(IAPProductType::endless_sale_pack,
                            {.CanBuy = canBuy, .Grant = grant, .GetName = getName});
    Single<ComponentTypes>().Register<ModalEndlessSale, EndlessSaleUI>();
}
