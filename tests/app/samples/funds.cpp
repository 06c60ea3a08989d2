#include "lobby/funding/funding_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// The player has taken the first rewards and has bought one of the three funds.
void ClimbFunds() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(24);
    PlayerService::DungeonService().CheatLevelDungeon(TypeDungeon::relic_dungeon, 12);
    PlayerService::DungeonService().CheatLevelDungeon(TypeDungeon::trait_dungeon, 6);
    FundingService& funds = PlayerService::FundingService();
    for (int level : {5, 10}) funds.ClaimReward(FundingType::campaign, level, false);
    funds.PurchasePack(FundingType::relic);
    funds.ClaimReward(FundingType::relic, 1, true);
}

void Open(ModalType window, const Args& args = {}) {
    ClimbFunds();
    UIService::OpenModalAsync(window, args).Forget();
}

const AddSamples funds({
    {"modal_funding_lobby", [] { Open(ModalType::modal_funding_lobby); }},
    {"modal_funding", [] { Open(ModalType::modal_funding, Args(FundingType::campaign)); }},
    {"modal_funding_relic", [] { Open(ModalType::modal_funding, Args(FundingType::relic)); }},
});

}
