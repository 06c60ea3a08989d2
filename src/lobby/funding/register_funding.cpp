#include "core/text/localize_service.h"
#include "economy/store/iap_confirm_service.h"
#include "engine/tables.h"
#include "lobby/funding/modal_funding_lobby_ui.h"
#include "lobby/funding/modal_funding_ui.h"
#include "player/badges/notification_service.h"

namespace {

void JoinFund(FundingType type, NotificationType badge, IAPProductType product) {
    NotificationService::Join(badge, [type] { return PlayerService::FundingService().CanClaim(type); });
    IAPConfirmService::Join(product, {.CanBuy =
                                          [type](const std::string&) {
                                              return FundingService::IsUnlocked(type) &&
                                                     !PlayerService::FundingService().IsPackPurchased(type);
                                          },
                                      .Grant =
                                          [type](const std::string&) {
                                              PlayerService::FundingService().PurchasePack(type);
                                              return true;
                                          },
                                      .GetName =
                                          [type](const std::string&) {
                                              return Localized(fmt::format("funding_{}_title", ToText(type)));
                                          }});
}

}

void RegisterFunding() {
    Single<Tables>().Register<FundingDataConfig>();
    PlayerSaveLoadService::Join(FundingCollection);
    PlayerService::Join("FundingService", PlayerServiceSteps::Of<FundingService>());
    JoinFund(FundingType::campaign, NotificationType::FUNDING_CAMPAIGN,
             IAPProductType::funding_pack_campaign);
    JoinFund(FundingType::relic, NotificationType::FUNDING_RELIC, IAPProductType::funding_pack_relic);
    JoinFund(FundingType::trait, NotificationType::FUNDING_TRAIT, IAPProductType::funding_pack_trait);
    NotificationService::Join(NotificationType::FUNDING,
                              [] { return PlayerService::FundingService().CanClaimFunding(); });
    Single<ComponentTypes>()
        .Register<ModalFundingLobbyUI, FundingLobbyItemUI, ModalFundingUI, SheetFundingBarController,
                  SheetFundingUI, FundingRowUI, FundingItem>();
}
