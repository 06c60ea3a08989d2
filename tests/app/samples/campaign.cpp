#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "economy/money/money_service.h"
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/speed/x2_speed_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

Task<> OpenFirstStage() {
    return Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, true);
}

// Only new players have to stay until the end.
Task<> Open() {
    PlayerService::CampaignService().SetTutDone();
    return OpenFirstStage();
}

// Opens the battle and waits, usually until the bag can be packed. If the battle closes meanwhile, the caller
// ends, too.
Task<ManagerModeBase*> OpenAndWait(double seconds = 7) {
    co_await Open();
    Handle<ManagerModeBase> mode = ManagerModeBase::instance();
    if (!mode) throw Cancelled();
    co_await Seconds(seconds, mode->Life());
    co_return mode.Get();
}

Task<> Fight() {
    const ManagerModeBase* mode = co_await OpenAndWait();
    mode->uiScreenMode->Find<ScreenCampaign>()->btnBattle->onClick.Raise();
}

// Opens the merchant before the fourth wave, right after a purchase.
Task<> Shop() {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.SetCurrentLevel(3);
    campaign.LoadNewCampaignData();
    for (int wave = 1; wave <= 3; ++wave) campaign.OnAllEnemyDead(false);
    campaign.IsOldGame = true;
    constexpr double untilOpen = 5.5;
    const ManagerModeBase* mode = co_await OpenAndWait(untilOpen);
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 164);
    PlayerService::MoneyService().SetMoney(MoneyType::gem, 320);
    mode->uiScreenMode->Find<ScreenCampaign>()->uiShopCampaign->shopCampaignsUI[2]->btnBuy->onClick.Raise();
}

// Shows everything that a bag can contain: twins, an item for a video, a weapon that reloads, ice, a kept
// item.
Task<> Pack() {
    const ManagerModeBase* mode = co_await OpenAndWait();
    auto& bag = *mode->uiScreenMode->FindInChildren<ItemGridCampaign>();
    auto& slot = *mode->uiScreenMode->FindInChildren<SaveSlotCampaign>();
    slot.content->SetActive(true);
    bag.Reroll(
        {{.id = 10}, {.id = 9, .isExtra = true}, {.id = 3, .level = 2}, {.id = 18}, {.id = 1, .level = 1}});
    InventoryItem& first = *bag.WeaponsInBag().front();
    constexpr float reloading = 0.4f;
    first.SetCoolDownWeapon(reloading);
    for (InventoryItem* item : bag.GetWeaponUnused()) {
        if (item->ID() == 3) item->FreezeWeapon(true, {});
    }
    bag.GetWeaponUnused().back()->Look().ShowIce(true, 1);
}

Task<> Pause(ModalType window) {
    co_await OpenAndWait();
    CampaignService& campaign = PlayerService::CampaignService();
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 1000);
    for (int level : {1, 2}) campaign.CheckBuyShopItem(1, level, {});
    for (int thing : {2, 5, 8, 11}) campaign.CheckBuyShopItem(thing, 1, {});
    co_await UIService::OpenModalAsync(window);
}

// Opens the window for a run that has just been lost.
void ShowResult(ActivityType window) {
    PlayerService::CampaignService().LoadNewCampaignData();
    PlayerService::CampaignService().OnLoseStage();
    UIService::OpenActivity(window).Forget();
}

// Plays to the boss at the end of stage 3.
Task<> MeetBoss() {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(3);
    campaign.SetCurrentLevel(3);
    const ManagerModeBase* mode = co_await OpenAndWait();
    campaign.SkipToLastWave();
    mode->uiScreenMode->Find<ScreenCampaign>()->btnBattle->onClick.Raise();
}

const AddSamples campaign({
    {"screen_campaign_packing", [] { Pack().Forget(); }, 12},
    {"screen_campaign", [] { Open().Forget(); }, 8},
    {.key = "screen_campaign_lesson",
     .open = [] { OpenFirstStage().Forget(); },
     .seconds = 8,
     .isLast = true},
    {"screen_campaign_boss", [] { MeetBoss().Forget(); }, 16},
    {"screen_campaign_fight", [] { Fight().Forget(); }, 13},
    {"screen_campaign_shop", [] { Shop().Forget(); }, 10},
    {"modal_x2_pack", [] { UIService::OpenModalAsync(ModalType::modal_x2_pack).Forget(); }},
    {"modal_x2_pack_later",
     [] {
         PlayerService::CampaignService().CheatLevelMaxCampaign(3);
         PlayerService::X2SpeedService().OnAddSpeedFree();
         UIService::OpenModalAsync(ModalType::modal_x2_pack).Forget();
     }},
    {"modal_save_slot_ads",
     [] { UIService::OpenModalAsync(ModalType::modal_save_slot_ads, Args(false)).Forget(); }},
    {"modal_revive_hero", [] { UIService::OpenModalReviveHero({101, 25, {}}).Forget(); }},
    {"modal_reward_ads_campaign", [] { UIService::OpenModalRewardAdCampaign({}, true).Forget(); }},
    {"modal_info_item",
     [] { UIService::OpenModalAsync(ModalType::modal_info_item, Args(9, 1, 1)).Forget(); }},
    {"modal_stat_campaign", [] { Pause(ModalType::modal_stat_campaign).Forget(); }, 10},
    {"modal_stat_special_mode", [] { Pause(ModalType::modal_stat_special_mode).Forget(); }, 10},
    {"activity_boss_fight",
     [] { UIService::OpenActivity(ActivityType::activity_boss_fight, Args(31)).Forget(); }, 1.3},
    {"activity_booster_campaign",
     [] { UIService::OpenActivity(ActivityType::activity_booster_campaign).Forget(); }},
    // The sign for the threefold reward hangs over its corner.
    {"activity_win_campaign", [] { ShowResult(ActivityType::activity_win_campaign); }, 1, {"burst/times"}},
    {"activity_lose_campaign", [] { ShowResult(ActivityType::activity_lose_campaign); }, 1, {"burst/times"}},
    {"activity_revive_campaign",
     [] { UIService::OpenActivity(ActivityType::activity_revive_campaign).Forget(); }},
});

}
