#include "modes/campaign/screen/activity_win_campaign.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/text/localize_service.h"
#include "economy/rewards/resource_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

Task<> ActivityWinCampaign::Initialize(const Args&) {
    const CampaignService& campaign = Single<CampaignService>();
    AudioUtils::PlayUISound(AudioClipName::popup_win).Forget();
    txtChapter->SetText(Localized("chapter_x", campaign.CurrentLevel()));
    txtProgress->SetText(Localized("progress_x", campaign.CurrentWave() - 1, campaign.NumberWave()));
    ResourceService::Add(campaign.GetRewardGeneral(), EarnSource::campaign,
                         std::to_string(campaign.CurrentLevel()), ResourceFromType::normal, false);
    btnNormal->onClick.Listen(*this, [this] { Leave(); });
    co_return;
}

void ActivityWinCampaign::Leave() {
    btnNormal->SetInteractable(false);
    UIService::HideActivity(ActivityType::activity_win_campaign).Forget();
    Single<GameplayModeController>().CloseGameplayMode(true);
}
