#include "growth/pets/pet_service.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/daily_reward/daily_reward_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/buttons/menu_expand_btn.h"
#include "windows/service/ui_service.h"

namespace {

void OpenIdleReward(double hours) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(24);
    PlayerService::PetService().CheatAddAllPets();
    PlayerService::PetService().QuickEquip();
    PlayerService::AfkRewardService().ClaimRewardTimeAfk();
    PlayerService::AfkRewardService().CheatTimeAfk(hours * 3600);
    UIService::OpenModalAsync(ModalType::modal_afk_reward).Forget();
}

void OpenCalendar(int day) {
    DailyRewardService& calendar = PlayerService::DailyRewardService();
    for (int passed = 1; passed < day; ++passed) {
        calendar.ClaimReward();
        Single<DeviceClock>().Advance(24 * 3600);
        calendar.CheckNewDay(true);
    }
    UIService::OpenModalAsync(ModalType::modal_daily_reward).Forget();
}

void OpenMenu() { Single<Scene>().Root().FindInChildren<SubMenu>()->OnClick(); }

constexpr double strengthIsTold = 4;  // seconds in which the game shows the new strength

const AddSamples gifts({
    {"modal_afk_reward", [] { OpenIdleReward(5.2); }, strengthIsTold},
    {"modal_afk_reward_empty", [] { OpenIdleReward(0); }, strengthIsTold},
    {"modal_afk_reward_full", [] { OpenIdleReward(30); }, strengthIsTold},
    {"home_menu_new", OpenMenu},
    {"home_menu",
     [] {
         PlayerService::CampaignService().CheatLevelMaxCampaign(3);
         OpenMenu();
     }},
    {"modal_daily_reward", [] { OpenCalendar(4); }},
    {"modal_daily_reward_last", [] { OpenCalendar(7); }},
});

}
