#include "economy/money/money_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/tower/tower_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// The player has climbed for a while.
TowerService& Climb(int level, int floor) {
    constexpr int everythingIsOpen = 30;
    PlayerService::CampaignService().CheatLevelMaxCampaign(everythingIsOpen);
    TowerService& tower = PlayerService::TowerService();
    tower.SetLevel(level);
    tower.SetFloor(floor);
    tower.ShowDoneAnim();
    tower.SetAuto(true);
    PlayerService::MoneyService().SetMoney(MoneyType::tower_ticket, 5);
    tower.SpendTicket(2, SpendSource::start_tower, "");
    return tower;
}

void Open(ActivityType window, const Args& args = {}) {
    Climb(7, 6);
    UIService::OpenActivity(window, args).Forget();
}

void Fight() { Climb(7, 6).OpenGamePlayModeTower().Forget(); }

const AddSamples tower({
    {"modal_challenge",
     [] {
         Climb(7, 6);
         UIService::OpenModalAsync(ModalType::modal_challenge).Forget();
     }},
    {"modal_challenge_new",  // the mine is not open yet
     [] {
         PlayerService::CampaignService().CheatLevelMaxCampaign(17);
         UIService::OpenModalAsync(ModalType::modal_challenge).Forget();
     }},
    {"activity_tower", [] { Open(ActivityType::activity_tower); }},
    {"activity_tower_boss",
     [] {
         Climb(3, 10);
         UIService::OpenActivity(ActivityType::activity_tower).Forget();
     }},
    {"activity_tower_chest",
     [] {
         Climb(7, 1).SetNotClaimPassLevel();
         UIService::OpenActivity(ActivityType::activity_tower).Forget();
     },
     2,
     {"chest_opener"}},  // the chest covers the tower
    {"activity_purchase_ticket_tower", [] { Open(ActivityType::activity_purchase_ticket_tower); }},
    {"screen_tower", Fight, 9},
    {"activity_win_tower",
     [] {
         Climb(7, 7);
         std::vector<ResourceItem> rewards{{ResourceType::money, ToNumber(MoneyType::enhance_stone), 24}};
         UIService::OpenActivity(ActivityType::activity_win_tower, Args(7, 6, rewards)).Forget();
     }},
    {"activity_win_tower_chest",
     [] {
         Climb(8, 1).SetNotClaimPassLevel();
         std::vector<ResourceItem> rewards{{ResourceType::money, ToNumber(MoneyType::enhance_stone), 60}};
         UIService::OpenActivity(ActivityType::activity_win_tower, Args(7, 10, rewards)).Forget();
     }},
    {"activity_lose_tower", [] { Open(ActivityType::activity_lose_tower); }},
});

}
