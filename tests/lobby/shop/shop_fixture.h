#pragma once
#include "economy/store/iap_confirm_service.h"
#include "economy/store/iap_service.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

// A new player and the shop. Payments succeed at once.
class ShopTest : public PlayerTest {
public:
    ShopTest()
        : PlayerTest({RegisterAds, RegisterStore, RegisterHeroes, RegisterGear, RegisterPets, RegisterSpeed,
                      RegisterCampaign, RegisterDungeon, RegisterEndlessSale, RegisterShop}) {
        Single<Store>().ask = nullptr;
        Start();
        Single<IAPService>().Initialize();
        PassFrame();
    }

    static bool CanBuy(const std::string& product) { return Single<IAPService>().CanBuy(product); }
    static void PassLevel(int levelNext) {
        PlayerService::CampaignService().CheatLevelMaxCampaign(levelNext);
        WorldMessenger::Pub(PassCampaignMessage{levelNext});
    }

    ShopService& shop = PlayerService::ShopService();
};
