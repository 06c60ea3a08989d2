#include "lobby/lucky_cart/modal_lucky_cart.h"
#include "lobby/lucky_cart/modal_lucky_cart_rate.h"
#include "player/badges/notification_service.h"
#include "player/unlock/unlock_feature_service.h"

void RegisterLuckyCart() {
    Single<Tables>().Register<LuckyCartConfigData>();
    PlayerSaveLoadService::Join(LuckyCartCollection);
    PlayerService::Join("LuckyCartService", PlayerServiceSteps::Of<LuckyCartService>());
    NotificationService::Join(NotificationType::LUCKY_CART, [] {
        return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::pet_build) &&
               PlayerService::LuckyCartService().CanTransport(1);
    });
    Single<ComponentTypes>()
        .Register<LuckyCartUI, TransportLuckyCartController, ModalLuckyCart, ModalLuckyCartRate>();
}
