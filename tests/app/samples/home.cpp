#include "app/main_menu/sheet_campaign_ui.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"

namespace {

// Some waves of the seventh level have been won since the last reward was taken.
WaveRewardUI& EarnWaveRewards() {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(7);
    auto saved = Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot();
    saved->CampaignWavePassMax = campaign.GetWavesForReward(campaign.GetLevelPassMax()).front();
    campaign.UpdateWaveRewardInfos();
    auto& chest = *Single<Scene>().Root().FindInChildren<WaveRewardUI>();
    chest.ReloadUI();
    WaveRewardUI::CheckNotiFirstReward();
    return chest;
}

// Shows a later landscape than that of the first chapters.
void ShowLand() {
    constexpr int snowfield = 16;
    PlayerService::CampaignService().CheatLevelMaxCampaign(snowfield);
    Single<Scene>().Root().FindInChildren<SheetCampaignUI>()->WillEnter({});
}

const AddSamples home({
    {"home_land", ShowLand},
    {"home_wave_reward", [] { EarnWaveRewards(); }},
    {"home_wave_reward_panel", [] { EarnWaveRewards().ShowPanel(); }},
});

}
