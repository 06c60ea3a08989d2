#include "app/main_menu/sheet_campaign_ui.h"

#include "app/main_menu/land_picture.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "economy/ads/ads_service.h"
#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/funding/funding_service.h"
#include "lobby/popups/home_line.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/waves/paid_battle.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/ui_unlock_feature.h"
#include "ui/late_taps.h"
#include "ui/touch.h"
#include "words/dungeons.h"

void SheetCampaignUI::Created() {
    TabSheet::Created();
    playBtn->onClick.Listen(*this, [this] { Play().Forget(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::energy) ShowEnergyCost();
    });
    WorldMessenger::Listen<CloseModeMessage>(*this, [this] {
        playBtn->SetInteractable(true);
        Single<LateTaps>().Begin();  // the result of a battle has a button where PLAY is
    });
    // Also comes after the result of an old run that the player does not continue.
    WorldMessenger::Listen<ScreenType>(*this, [](ScreenType screen) {
        if (screen == ScreenType::screen_main_menu) Single<LateTaps>().Begin();
    });
    waveRewardUI->Init();
    BindButtons();
    auto showOffers = [this](const auto&...) { ShowOffers(); };
    WorldMessenger::Listen<NewDayMessage>(*this, showOffers, MessageConstant::FIRST_ORDER);
    WorldMessenger::Listen<ShopBundlePurchasedMessage>(*this, showOffers);
    WorldMessenger::Listen<ShopBundleTimeoutMessage>(*this, showOffers);
    WorldMessenger::Listen<ShopUnlockPackMessage>(*this, showOffers);
    WorldMessenger::Listen<EarnHeroMessage>(*this, showOffers);
    WorldMessenger::Listen<HeroAdsStartCoolDownMessage>(*this, showOffers);
    WorldMessenger::Listen<HeroAdsTimeoutMessage>(*this, showOffers);
    WorldMessenger::Listen<EndlessStartMessage>(*this, showOffers);
    WorldMessenger::Listen<ChangeEventMessage>(*this, showOffers);
    WorldMessenger::Listen<UnlockNewFeatureMessage>(*this, showOffers);
}

void SheetCampaignUI::BindButtons() {
    LeadTo(*btnExplore, ModalType::modal_explore);
    LeadTo(*btnDungeon, ModalType::modal_dungeon, ButtonName::DUNGEON);
    LeadTo(*btnChallenge, ModalType::modal_challenge, ButtonName::CHALLENGE);
    LeadTo(*btnFunding, ModalType::modal_funding_lobby);
    LeadTo(*btnVipCard, ModalType::modal_vip_card);
    LeadTo(*btnEndlessSale, ModalType::modal_endless_sale);
    LeadTo(*btnQuest, ModalType::modal_quest);
    LeadTo(*btnCarnival, ModalType::modal_seven_days_carnival);
    LeadTo(*btnCollection, ModalType::modal_collection);
    LeadTo(*btnStarterPack, ActivityType::activity_show_starter_pack, false);
    LeadTo(*btnOfferTime, ActivityType::activity_pack_offer, true);
    LeadTo(*btnAdsHero, ActivityType::activity_show_hero_ads, false);
}

// Hides the button if the game does not have the window.
void SheetCampaignUI::LeadTo(BaseButtonUI& button, ModalType window, std::string_view reportedName) {
    button.GetObject().SetActive(UIService::Exists(window));
    button.onClick.Listen(*this, [window, reportedName] {
        if (!reportedName.empty()) FirebaseTracker::LogButtonClick(ButtonCategory::MAIN_MENU, reportedName);
        UIService::OpenModalAsync(window).Forget();
    });
}

void SheetCampaignUI::LeadTo(BaseButtonUI& button, ActivityType window, bool playAnimation) {
    button.onClick.Listen(
        *this, [=] { UIService::OpenActivity(window, {}, {.playAnimation = playAnimation}).Forget(); });
}

void SheetCampaignUI::Update(float seconds) {
    constexpr float pause = 0.2f;
    _untilNextLook -= seconds;
    if (_untilNextLook > 0) return;
    _untilNextLook = pause;
    if (IsFree()) Single<HomeLine>().Next();
}

// True if nothing covers the play button, and no window is opening or closing.
bool SheetCampaignUI::IsFree() const {
    for (std::string_view layer : {UiConstant::Screens, UiConstant::Modals}) {
        if (UIController::FindLayer(layer)->IsInTransition()) return false;
    }
    // Activities take no turns, but each is listed until it has closed.
    if (!UIController::FindLayer(UiConstant::Activities)->Entries().empty()) return false;
    const TouchTarget* touched = Single<Touches>().FindTarget(PlaceOf(*playBtn).WorldBox().Center());
    return touched && touched->GetObject().IsInside(playBtn->GetObject());
}

void SheetCampaignUI::WillEnter(const Args&) {
    const CampaignService& campaign = PlayerService::CampaignService();
    int level = campaign.GetLevelPassMax();
    ShowEnergyCost();
    chapterTxt->SetText(CampaignService::GetChapterText(level));
    campaignNameTxt->SetText(campaign.GetNameCampaign(level, false));
    ShowHero(PlayerService::HeroService().GetHeroEquipped());
    ShowOffers();
    std::string land = campaign.LandOfCampaign(level);
    for (LandPicture* picture : GetObject().FindAll<LandPicture>()) picture->Show(land);
    waveRewardUI->HidePanel();
    waveRewardUI->ReloadUI();
    WaveRewardUI::CheckNotiFirstReward();
}

void SheetCampaignUI::ShowOffers() const {
    auto isOpen = [](FeatureType feature) {
        return PlayerService::UnlockFeatureService().IsUnlocked(feature);
    };
    btnStarterPack->GetObject().SetActive(UIService::Exists(ActivityType::activity_show_starter_pack) &&
                                          PlayerService::ShopService().CanShowStarterPack());
    ShowTimedOffers();
    ShowFreeHero();
    ShowCarnival();
    btnQuest->GetObject().SetActive(isOpen(FeatureType::quest) && UIService::Exists(ModalType::modal_quest));
    btnCollection->GetObject().SetActive(isOpen(FeatureType::collection));
    btnVipCard->GetObject().SetActive(isOpen(FeatureType::vip_card));
    btnFunding->GetObject().SetActive(isOpen(FeatureType::funding_campaign) &&
                                      !PlayerService::FundingService().IsAllFundingClaim());
    btnEndlessSale->GetObject().SetActive(isOpen(FeatureType::endless_sale) &&
                                          PlayerService::EndlessSaleService().HaveEndlessPack());
}

// The button counts down to the end of the first offer.
void SheetCampaignUI::ShowTimedOffers() const {
    const ShopService& shop = PlayerService::ShopService();
    std::optional<TimeSpan> left;
    for (const auto& [pack, config] : shop.Config().GetBundlePacksDuration()) {
        if (!shop.CanShowDurationPack(pack)) continue;
        TimeSpan duration = shop.GetDurationPackDuration(pack);
        left = left ? std::min(*left, duration) : duration;
    }
    btnOfferTime->GetObject().SetActive(left && UIService::Exists(ActivityType::activity_pack_offer));
    if (left) btnOfferTime->SetData(*left, [this] { ShowTimedOffers(); }, false, false);
}

void SheetCampaignUI::ShowFreeHero() const {
    AdsService& ads = PlayerService::AdsService();
    bool isOffered = ads.IsShowTimeRemainHeroAds() && UIService::Exists(ActivityType::activity_show_hero_ads);
    btnAdsHero->GetObject().SetActive(isOffered);
    if (!isOffered) return;
    imgAdsHero->sprite = LoadSpriteService::LoadHeroIcon(ads.GetIdHeroWatchAds());
    btnAdsHero->SetData(TimeSpan::FromSeconds(ads.GetTimeRemainForHeroAds()), {}, false, false);
}

void SheetCampaignUI::ShowCarnival() const {
    const SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    btnCarnival->GetObject().SetActive(carnival.IsRunningEvent());
    if (carnival.IsRunningEvent()) btnCarnival->SetData(carnival.GetEventTimeRemain(), {}, true, true);
}

UiRect* SheetCampaignUI::GetButtonPosition(FeatureType feature) const {
    // One button leads to all dungeons.
    if (std::ranges::count(DUNGEONS, feature, &DungeonInfo::feature)) return &PlaceOf(*btnDungeon);
    if (feature == FeatureType::pet_build) return &PlaceOf(*btnChallenge);  // also opens the mine
    for (const UIUnlockFeature* lock : GetObject().FindAll<UIUnlockFeature>()) {
        if (lock->featureType == feature && lock->featureBtn) return &*lock->featureBtn;
    }
    return nullptr;
}

void SheetCampaignUI::ShowEnergyCost() const {
    const EnergyService& energy = PlayerService::EnergyService();
    txtEnergyCost->SetText(fmt::format("x{}", energy.GetEnergyCost()));
    txtEnergyCost->SetRole(energy.CanSpendEnergy() ? ColorRole::light : ColorRole::down);
}

Task<> SheetCampaignUI::Play() {
    if (Single<LateTaps>().IsTapLate()) co_return;
    EnergyService& energy = PlayerService::EnergyService();
    if (Single<GameplayModeController>().IsOpen()) co_return;  // the button was tapped twice
    if (!energy.CanSpendEnergy()) {
        UIService::OpenModalAsync(ModalType::modal_energy).Forget();
        co_return;
    }
    auto& campaign = Single<CampaignService>();
    if (campaign.ShowPopUpPlayOldGame()) co_return;
    playBtn->SetInteractable(false);
    campaign.IsOldGame = false;
    campaign.SetCurrentLevel(campaign.GetLevelPassMax());
    std::string level = std::to_string(campaign.CurrentLevel());
    int cost = energy.GetEnergyCost();
    if (campaign.CurrentLevel() == 1) FirebaseTracker::LogTutorial(18, "enter_campaign_1");
    co_await OpenPaidBattle(
        GameplayMode::campaign, [&] { energy.SpendEnergy(SpendSource::campaign, level); },
        [&] {
            energy.AddEnergy(cost, EarnSource::campaign, level, ResourceFromType::normal);
            playBtn->SetInteractable(true);
        });
}

void SheetCampaignUI::ShowHero(int heroId) {
    // Loading the same hero again would restart its animation.
    if (std::exchange(_heroId, heroId) != heroId)
        AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
}
