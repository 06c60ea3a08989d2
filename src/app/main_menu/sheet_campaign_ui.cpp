#include "app/main_menu/sheet_campaign_ui.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/assets/asset_loader_service.h"
#include "core/text/localize_service.h"
#include "modes/campaign/player_campaign_collection.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/save/player_save_load_service.h"
#include "words/feature_calls.h"

void SheetCampaignUI::Created() {
    TabSheet::Created();
    playBtn->onClick.Listen(*this, [this] { Play().Forget(); });
}

void SheetCampaignUI::WillEnter(const Args&) {
    const FeatureCalls& calls = Single<FeatureCalls>();
    auto campaign = Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot();
    CampaignStage stage = calls.GetCampaignStage(campaign.get());
    chapterTxt->SetText(Localized(LocalizeConstant::CHAPTER_X, stage.Level));
    campaignNameTxt->SetText(Localized(stage.NameKey));
    ShowHero(calls.GetHeroEquipped());
}

Task<> SheetCampaignUI::Play() {
    auto& controller = Single<GameplayModeController>();
    if (controller.IsOpen()) co_return;  // tapped twice
    auto& campaign = Single<CampaignService>();
    campaign.SetCurrentLevel(campaign.GetLevelPassMax());
    co_await controller.OpenGameplayMode(GameplayMode::campaign, true);
}

void SheetCampaignUI::ShowHero(int heroId) {
    // The same one goes on moving.
    if (std::exchange(_heroId, heroId) != heroId)
        AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
}
