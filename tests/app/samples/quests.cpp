#include "lobby/quests/daily_quest_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Some quests are claimed, some are ready to claim, and one chest is open.
void WorkOnQuests() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(12);
    DailyQuestService& quests = PlayerService::DailyQuestService();
    quests.GetDailyQuests();  // the day may have begun before the quests were open
    for (int done : {1, 2, 5, 6, 9}) {
        quests.GetQuest(done)->SetDoneQuest();
        quests.ClaimOneQuest(done);
    }
    quests.ClaimBonusReward(QuestResetType::daily, 20);
    quests.AddScore(0);
    quests.GetQuest(3)->SetDoneQuest();
    quests.GetQuest(4)->SetDoneQuest();
    quests.GetQuest(12)->UpdateProgress(1, true, false);
    quests.GetQuest(8)->UpdateProgress(17, true, false);
}

const AddSamples quests({
    {"modal_quest",
     [] {
         WorkOnQuests();
         UIService::OpenModalAsync(ModalType::modal_quest).Forget();
     }},
});

}
