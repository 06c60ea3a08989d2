#include "lobby/popups/pack_popups.h"

#include "economy/ads/ads_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/popups/main_menu_show_service.h"
#include "lobby/shop/shop_service.h"
#include "lobby/tutorial/tutorial_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/explore/explore_service.h"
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

}

void PackPopups::Listen() {
    WorldMessenger::Sub<MainSheetOpenedMessage>([this](const MainSheetOpenedMessage& message) {
        if (message.SheetType == SheetType::sheet_campaign) Arrive();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<ScreenType>([this](const ScreenType& screen) {
        if (screen != ScreenType::screen_main_menu) return;
        _isBackFromBattle = true;
        Arrive();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<ShopUnlockPackMessage>([this](const ShopUnlockPackMessage& message) {
        if (message.PackType != PackType::STARTER_PACK) return;
        _canShowStarterPack = !PlayerService::ShopService().IsShowedPack(PackType::STARTER_PACK);
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<PassCampaignMessage>([this](const PassCampaignMessage& message) {
        _canShowLevelPack = PlayerService::ShopService().CanShowLevelPack(message.LevelPass);
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<WatchAdMessage>([this](const WatchAdMessage&) {
        if (_removeAd == RemoveAd::Idle) _removeAd = RemoveAd::Armed;
    }).AddTo(_subscriptions);
}

void PackPopups::Arrive() {
    _step = 0;
    _hasShown = false;
}

void PackPopups::Forget(PackType pack) {
    if (pack == PackType::STARTER_PACK) _canShowStarterPack = false;
    if (pack == PackType::LEVEL_PACK) _canShowLevelPack = false;
}

bool PackPopups::ShowNext() {
    constexpr std::array steps = {&PackPopups::ShowGearPack,
                                  &PackPopups::ShowPetPack,
                                  &PackPopups::EndUnlessBackFromBattle,  // for all offers below
                                  &PackPopups::ShowStarterPack,
                                  &PackPopups::ShowLevelPack,
                                  &PackPopups::ShowFreeHero,
                                  &PackPopups::ShowEnergyPack,
                                  &PackPopups::ShowRemoveAdPack};
    // No offers while a run or an exploration can be continued.
    if (PlayerService::CampaignService().HaveOldData() || PlayerService::ExploreService().IsPlayExplore()) {
        return false;
    }
    while (_step < steps.size()) {
        if ((this->*steps[_step++])()) return _hasShown = true;
    }
    return false;
}

bool PackPopups::EndUnlessBackFromBattle() {
    if (!std::exchange(_isBackFromBattle, false)) _step = std::numeric_limits<size_t>::max();
    return false;
}

// Not shown if the window for chains of offers is about to open.
bool PackPopups::ShowGearPack() {
    if (PlayerService::MainMenuShowService().IsShow(FeatureType::endless_sale) &&
        PlayerService::EndlessSaleService().HaveEndlessPack()) {
        return false;
    }
    return OpenWhileOnOffer(PackType::GEAR_CUSTOMIZE_PACK, ActivityType::activity_show_customize_gear);
}

bool PackPopups::ShowPetPack() {
    return OpenWhileOnOffer(PackType::PET_DURATION_PACK, ActivityType::activity_pet_duration_pack);
}

bool PackPopups::ShowStarterPack() {
    ShopService& shop = PlayerService::ShopService();
    if (!std::exchange(_canShowStarterPack, false) || !shop.CanShowStarterPack()) return false;
    if (!Open(ActivityType::activity_show_starter_pack, false)) return false;
    shop.AutoShowedPack(PackType::STARTER_PACK);
    return true;
}

bool PackPopups::ShowLevelPack() {
    return std::exchange(_canShowLevelPack, false) && Open(ActivityType::activity_show_level_pack);
}

bool PackPopups::ShowFreeHero() {
    AdsService& ads = PlayerService::AdsService();
    if (!ads.CanShowHeroAdsBonus() || ads.HasShowHeroAdToday() ||
        !PlayerService::TutorialService().IsTutorialDone(TutorialFeatureType::hero_tutorial)) {
        return false;
    }
    ads.ShowFreeHeroPack().Forget();
    return true;
}

bool PackPopups::ShowEnergyPack() {
    if (!OpenWhileOnOffer(PackType::ENERGY_PACK, ActivityType::activity_show_energy_pack)) return false;
    if (_removeAd == RemoveAd::Armed) _removeAd = RemoveAd::Idle;
    return true;
}

// Shown after a watched video, unless another offer has opened since the player returned.
bool PackPopups::ShowRemoveAdPack() {
    if (_removeAd != RemoveAd::Armed) return false;
    if (_hasShown) {
        _removeAd = RemoveAd::Idle;
        return false;
    }
    if (PlayerService::AdsService().CanActiveRemoveAd() ||
        !PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::remove_ad_trigger) ||
        !Open(ActivityType::activity_remove_ad_pack)) {
        return false;
    }
    _removeAd = RemoveAd::Shown;
    return true;
}
