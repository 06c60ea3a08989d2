#include "lobby/popups/pack_popups.h"

#include "battle/fighters/mode/battle_messages.h"
#include "economy/ads/ads_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/popups/main_menu_show_service.h"
#include "lobby/popups/rate_us_service.h"
#include "lobby/shop/shop_service.h"
#include "lobby/tutorial/tutorial_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

namespace {

// Returns false if the game does not have this window.
bool Open(ActivityType window, bool playAnimation = true) {
    if (!UIService::Exists(window)) return false;
    UIService::OpenActivity(window, {}, {.playAnimation = playAnimation}).Forget();
    return true;
}

bool OpenWhileOnOffer(PackType pack, ActivityType window) {
    ShopService& shop = PlayerService::ShopService();
    if (!shop.CanPopUpDurationPack(pack) || !Open(window)) return false;
    shop.OnPopupPack(pack);
    return true;
}

bool OpenOnce(PackType pack, ActivityType window, bool playAnimation = true) {
    ShopService& shop = PlayerService::ShopService();
    if (shop.IsShowedPack(pack) || !Open(window, playAnimation)) return false;
    shop.AutoShowedPack(pack);
    return true;
}

// Not shown if the window for chains of offers is about to open.
bool ShowGearPack() {
    if (PlayerService::MainMenuShowService().IsShow(FeatureType::endless_sale) &&
        PlayerService::EndlessSaleService().HaveEndlessPack()) {
        return false;
    }
    return OpenWhileOnOffer(PackType::GEAR_CUSTOMIZE_PACK, ActivityType::activity_show_customize_gear);
}

bool ShowPetPack() {
    return OpenWhileOnOffer(PackType::PET_DURATION_PACK, ActivityType::activity_pet_duration_pack);
}

bool ShowStarterPack() {
    return PlayerService::ShopService().CanShowStarterPack() &&
           OpenOnce(PackType::STARTER_PACK, ActivityType::activity_show_starter_pack, false);
}

bool ShowLevelPack() {
    return PlayerService::ShopService().CanBuyLevelPack() &&
           OpenOnce(PackType::LEVEL_PACK, ActivityType::activity_show_level_pack);
}

bool ShowFreeHero() {
    AdsService& ads = PlayerService::AdsService();
    if (!ads.CanShowHeroAdsBonus() || ads.HasShowHeroAdToday() ||
        !PlayerService::TutorialService().IsTutorialDone(TutorialFeatureType::hero_tutorial)) {
        return false;
    }
    ads.ShowFreeHeroPack().Forget();
    return true;
}

bool ShowEnergyPack() {
    return OpenWhileOnOffer(PackType::ENERGY_PACK, ActivityType::activity_show_energy_pack);
}

}

void PackPopups::Listen() {
    WorldMessenger::Sub<MainSheetOpenedMessage>([this](const MainSheetOpenedMessage& message) {
        if (message.SheetType == SheetType::sheet_campaign) _isBack = true;
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<CloseModeMessage>([this](const CloseModeMessage&) {
        _isBack = _isBackFromBattle = true;
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<WatchAdMessage>([this](const WatchAdMessage&) {
        if (_removeAd == RemoveAd::Idle) _removeAd = RemoveAd::Armed;
    }).AddTo(_subscriptions);
}

bool PackPopups::ShowNext() {
    if (!std::exchange(_isBack, false)) return false;
    bool isFromBattle = std::exchange(_isBackFromBattle, false);
    if (PlayerService::RateUsService().ShowPopup() || ShowGearPack() || ShowPetPack()) return true;
    return isFromBattle &&
           (ShowStarterPack() || ShowLevelPack() || ShowFreeHero() || ShowEnergyPack() || ShowRemoveAdPack());
}

// Shown after a watched video.
bool PackPopups::ShowRemoveAdPack() {
    if (_removeAd != RemoveAd::Armed || PlayerService::AdsService().CanActiveRemoveAd() ||
        !PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::remove_ad_trigger) ||
        !Open(ActivityType::activity_remove_ad_pack)) {
        return false;
    }
    _removeAd = RemoveAd::Shown;
    return true;
}
