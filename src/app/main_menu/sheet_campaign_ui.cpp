#include "app/main_menu/sheet_campaign_ui.h"

#include "core/assets/asset_loader_service.h"
#include "core/text/localize_service.h"
#include "modes/campaign/player_campaign_collection.h"
#include "player/save/player_save_load_service.h"
#include "words/feature_calls.h"

void SheetCampaignUI::WillEnter(const Args&) {
    const FeatureCalls& calls = Single<FeatureCalls>();
    auto campaign = Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot();
    CampaignStage stage = calls.GetCampaignStage(campaign.get());
    chapterTxt->SetText(Localized(LocalizeConstant::CHAPTER_X, stage.Level));
    campaignNameTxt->SetText(Localized(stage.NameKey));
    ShowHero(calls.GetHeroEquipped());
}

void SheetCampaignUI::ShowHero(int heroId) {
    // The same one goes on moving.
    if (std::exchange(_heroId, heroId) != heroId)
        AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
}
