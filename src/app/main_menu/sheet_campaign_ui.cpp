#include "app/main_menu/sheet_campaign_ui.h"

#include "app/main_menu/land_picture.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/assets/asset_loader_service.h"
#include "core/text/localize_service.h"
#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/funding/funding_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/waves/paid_battle.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/ui_unlock_feature.h"
#include "windows/service/ui_service.h"

void SheetCampaignUI::Created() {
    TabSheet::Created();
    playBtn->onClick.Listen(*this, [this] { Play().Forget(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::energy) ShowEnergyCost();
    });
    waveRewardUI->Init();
    LeadTo(*btnExplore, ModalType::modal_explore);
    LeadTo(*btnDungeon, ModalType::modal_dungeon, ButtonName::DUNGEON);
    LeadTo(*btnChallenge, ModalType::modal_challenge, ButtonName::CHALLENGE);
    LeadTo(*btnFunding, ModalType::modal_funding_lobby);
    LeadTo(*btnVipCard, ModalType::modal_vip_card);
    LeadTo(*btnEndlessSale, ModalType::modal_endless_sale);
    WorldMessenger::Listen<NewDayMessage>(*this, [this] { ShowOffers(); });
}

// Its place stays empty while the game does not have the window.
void SheetCampaignUI::LeadTo(BaseButtonUI& button, ModalType window, std::string_view reportedName) {
    button.GetObject().SetActive(UIService::Exists(window));
    button.onClick.Listen(*this, [window, reportedName] {
        if (!reportedName.empty()) FirebaseTracker::LogButtonClick(ButtonCategory::MAIN_MENU, reportedName);
        UIService::OpenModalAsync(window).Forget();
    });
}

void SheetCampaignUI::WillEnter(const Args&) {
    const CampaignService& campaign = PlayerService::CampaignService();
    int level = campaign.GetLevelPassMax();
    playBtn->SetInteractable(true);
    ShowEnergyCost();
    chapterTxt->SetText(CampaignService::GetChapterText(level));
    campaignNameTxt->SetText(campaign.GetNameCampaign(level, true));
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
    btnVipCard->GetObject().SetActive(isOpen(FeatureType::vip_card));
    btnFunding->GetObject().SetActive(isOpen(FeatureType::funding_campaign) &&
                                      !PlayerService::FundingService().IsAllFundingClaim());
    btnEndlessSale->GetObject().SetActive(isOpen(FeatureType::endless_sale) &&
                                          PlayerService::EndlessSaleService().HaveEndlessPack());
}

UiRect* SheetCampaignUI::GetButtonPosition(FeatureType feature) const {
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
    EnergyService& energy = PlayerService::EnergyService();
    if (Single<GameplayModeController>().IsOpen()) co_return;  // tapped twice
    if (!energy.CanSpendEnergy()) {
        UIService::OpenModalAsync(ModalType::modal_energy).Forget();
        co_return;
    }
    playBtn->SetInteractable(false);
    auto& campaign = Single<CampaignService>();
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
    // The same one goes on moving.
    if (std::exchange(_heroId, heroId) != heroId)
        AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
}
