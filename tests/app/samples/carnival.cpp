#include "lobby/seven_days_carnival/modal_seven_days_carnival.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Many quests are complete and one prize is claimed. The carnival has just begun, unless it was already over.
void Celebrate() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(30);
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    if (carnival.IsRunningEvent()) {
        carnival.AddActivityPoint(130);
        carnival.ClaimBigReward(1);
        for (int quest : {102, 103, 105}) carnival.GetQuest(quest)->SetDoneQuest();
        carnival.ClaimQuestRewards(105);
        carnival.GetQuest(101)->UpdateProgress(9, true, false);
    }
    UIService::OpenModalAsync(ModalType::modal_seven_days_carnival).Forget();
}

const AddSamples carnival({
    {"modal_seven_days_carnival", Celebrate},
    {"modal_seven_days_carnival_packs",
     [] {
         Celebrate();
         PlayerService::SevenDaysCarnivalService().ClaimFreePack("carnival_1_free");
         auto* window = UIService::GetModal<ModalSevenDaysCarnival>(ModalType::modal_seven_days_carnival);
         if (window) window->tgPack->SetOnOff(true);
     }},
    {"modal_seven_days_carnival_rule",
     [] { UIService::OpenModalAsync(ModalType::modal_seven_days_carnival_rule).Forget(); }},
});

}
