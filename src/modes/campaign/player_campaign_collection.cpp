#include "modes/campaign/player_campaign_collection.h"

void PlayerCampaignCollection::SetLevelMaxCampagin(int levelNext) {
    if (CampaginLevelPassMax < levelNext - 1) CheatLevelMaxCampagin(levelNext);
}

void PlayerCampaignCollection::CheatLevelMaxCampagin(int levelNext) {
    CampaginLevelPassMax = levelNext - 1;
    IndexWavePass = 0;
    PlayCount = 0;
}

void PlayerCampaignCollection::SetWavePass(int level, int wave) {
    if (CampaginPlayCurrent) CampaginPlayCurrent->numberWavePass = wave;
    if (level == GetCampaignLevelNext()) IndexWavePass = std::max(IndexWavePass, wave);
    CampaignWavePassMax = std::max(CampaignWavePassMax, wave);
}

void PlayerCampaignCollection::SetNewCampaign(int level, int rerollFree) {
    ShopCampaignsData.clear();
    CampaginPlayCurrent.emplace();
    CampaginPlayCurrent->idLevel = level;
    CampaginPlayCurrent->currentRerollFree = rerollFree;
    ++PlayCount;
}
