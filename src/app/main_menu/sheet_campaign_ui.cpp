#include "app/main_menu/sheet_campaign_ui.h"

#include "game/core/localize_service.h"
#include "game/player/feature_calls.h"

void SheetCampaignUI::WillEnter(const Args&) {
    constexpr int landscapes = 8;
    int chapter = Single<FeatureCalls>().GetCampaignProgress().LevelPassMax + 2;
    chapterTxt->SetText(LocalizeService::GetLocalizedString(LocalizeConstant::CHAPTER_X, chapter));
    campaignNameTxt->SetText(
        LocalizeService::GetLocalizedString(fmt::format("stage_name_{}", (chapter - 1) % landscapes + 1)));
}
