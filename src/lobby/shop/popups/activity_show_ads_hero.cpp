#include "lobby/shop/popups/activity_show_ads_hero.h"

#include "core/text/color_utils.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "growth/heroes/hero_service.h"

Task<> ActivityShowAdsHero::Initialize(const Args& args) {
    hero->Show(Heroes().GetIdHeroWatchAds());
    wacthAdsBtn->onClick.Listen(*this, [this] { Watch(); });
    claimBtn->onClick.Listen(*this, [this] { Claim(); });
    ShowButtons();
    return OfferView::Initialize(args);
}

TimeSpan ActivityShowAdsHero::GetTimeLeft() const {
    return TimeSpan::FromSeconds(PlayerService::AdsService().GetTimeRemainForHeroAds());
}

void ActivityShowAdsHero::ShowButtons() const {
    const ::AdsService& ads = PlayerService::AdsService();
    bool canClaim = ads.CanClaimFirstAdBonus(Heroes().GetIdHeroWatchAds());
    claimBtn->GetObject().SetActive(canClaim);
    wacthAdsBtn->GetObject().SetActive(!canClaim);
    std::string count = fmt::format("<color={}>({}/{})</color>", ColorUtils::GetHexColor(ColorType::YELLOW),
                                    ads.FirstAdBonusCount(), AdsService::FIRST_ADS_COUNT);
    wacthAdsBtn->SetButtonName(Localized(LocalizeConstant::WATCH_ADS_X, count));
}

void ActivityShowAdsHero::Watch() {
    auto onWatched = [window = Handle(*this)](bool isWatched) {
        if (isWatched && window) window->ShowButtons();
    };
    PlayerService::AdsService().WatchFirstAdBonus(onWatched, AdPlacementType::first_ad_bonus);
}

void ActivityShowAdsHero::Claim() const {
    Heroes().EarnHeroFreeAds();
    Close();
}
