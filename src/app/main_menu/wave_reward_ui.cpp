#include "app/main_menu/wave_reward_ui.h"

#include "core/text/localize_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "windows/service/ui_service.h"

void WaveRewardItem::SetData(int wave, std::vector<ResourceItem> items, bool isCompleted) {
    waveTxt->SetText(fmt::format("{} {}", Localized(LocalizeConstant::WAVE_REWARD_LABEL), wave));
    _itemRewards.Fill(items, *rewardPrefab, *rewardHolder, [&](ItemRewardComplete& cell, ResourceItem& item) {
        cell.SetData(item, {});
        cell.SetComplete(isCompleted);
    });
}

bool WaveRewardPanelUI::ReloadUI() {
    bool isPaying = false;
    const CampaignService& campaign = PlayerService::CampaignService();
    _waveRewardItems.HideAll();
    for (int wave : campaign.GetWavesForReward(campaign.GetLevelPassMax())) {
        std::vector<ResourceItem> rewards = campaign.GetRewardsByWave(wave);
        if (rewards.empty()) continue;
        isPaying = true;
        WaveRewardItem& row = _waveRewardItems.Lend(*waveRewardPrefab, *rewardHolder);
        row.SetData(wave, std::move(rewards), campaign.IsWaveCompleted(wave));
        row.GetObject().SetActive(true);
    }
    return isPaying;
}

void WaveRewardUI::Init() {
    btnWaveReward->onClick.Listen(*this, [this] { OnWaveRewardClicked(); });
    blockClick->onClick.Listen(*this, [this] { OnBlockClickClicked(); });
}

namespace {

// Returns the next wave with a reward, or the last one if all are won.
int NextGoal() {
    const CampaignService& campaign = PlayerService::CampaignService();
    std::vector<int> waves = campaign.GetWavesForReward(campaign.GetLevelPassMax());
    auto open = std::ranges::find_if_not(waves, [&](int wave) { return campaign.IsWaveCompleted(wave); });
    return open == waves.end() ? waves.back() : *open;
}

}

// Hides the chest at the first level, which has no rewards.
void WaveRewardUI::ReloadUI() {
    bool isPaying = waveRewardPanelUI->ReloadUI();
    const CampaignService& campaign = PlayerService::CampaignService();
    bool canClaim = campaign.CanClaimFirstWinReward();
    int wave = canClaim ? campaign.GetTargetWaveToClaimReward() : NextGoal();
    txtWave->SetText(fmt::format("{} {}", Localized(LocalizeConstant::WAVE), wave));
    waveRewardActiveObj->SetActive(canClaim);
    waveRewardInactiveObj->SetActive(!canClaim);
    GetObject().SetActive(isPaying || canClaim);
}

void WaveRewardUI::ShowPanel(bool isShown) {
    blockClick->GetObject().SetActive(isShown);
    waveRewardPanelUI->GetObject().SetActive(isShown);
}

void WaveRewardUI::CheckNotiFirstReward() {
    NotificationService::PushNotification(NotificationType::FIRST_REWARD);
}

void WaveRewardUI::OnWaveRewardClicked() {
    std::vector<ResourceItem> rewards = PlayerService::CampaignService().ClaimWaveRewards();
    if (rewards.empty()) return ShowPanel();
    UIService::ShowRewards(std::move(rewards)).Forget();
    ReloadUI();
}
