#include "app/lessons/lesson.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "economy/money/money_service.h"
#include "growth/relics/relic_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Leads the player through one row of a lesson.
struct Teacher {
    TutorialStepCsv step;
    std::unique_ptr<TutorialStepUpdater> updater;
};

Task<> Teach(TutorialData row) {
    auto& teacher = Single<Teacher>();
    teacher.updater = nullptr;
    teacher.step = {};
    teacher.step.tutorialData.push_back(std::move(row));
    teacher.updater = std::make_unique<TutorialStepUpdater>(teacher.step, [] {});
    teacher.updater->Begin();
    // The home does the same when it is free.
    constexpr int looks = 40;
    for (int look = 0; look < looks; ++look) {
        co_await RealSeconds(0.2);
        Lesson::TakeHomeTurn();
    }
}

using enum TutorialType;

std::function<void()> After(const std::function<void()>& prepare, TutorialType type, const char* text = "",
                            int target = -1) {
    return [=] {
        prepare();
        Teach({.tutorialType = type, .targetId = target, .extraContent = text}).Forget();
    };
}

std::function<void()> In(SheetType sheet) {
    return [sheet] { WorldMessenger::Pub(GoToMainMenuSheetMessage{sheet}); };
}
std::function<void()> In(ModalType window, Args args = {}) {
    return [=] { UIService::OpenModalAsync(window, args).Forget(); };
}

// Marks all features as seen, so that no icon flies across the picture.
void Reach(int level) {
    for (const auto& [feature, name] : EnumList<FeatureType>::items) {
        PlayerService::UnlockFeatureService().SetDoneAnim(feature);
    }
    PlayerService::CampaignService().CheatLevelMaxCampaign(level);
}

void EarnWaves() {
    constexpr int level = 3, wavesThatPay = 6;
    Reach(level);
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.SetCurrentLevel(level);
    campaign.LoadNewCampaignData();
    for (int wave = 1; wave <= wavesThatPay; ++wave) campaign.OnAllEnemyDead(false);
    campaign.OnLoseStage();
    In(SheetType::sheet_campaign)();
}

void OpenChests() {
    Reach(3);
    WorldMessenger::Pub(GoToShopSheetMessage{SheetType::sheet_shop, ShopTarget::GEAR});
}

// Opens the third wave of the fourth level, whose lesson shows how to keep a weapon.
void PackBag() {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.SetTutDone();
    campaign.SetCurrentLevel(SaveSlotCampaign::LEVEL);
    campaign.LoadNewCampaignData();
    for (int wave = 1; wave < SaveSlotCampaign::WAVE; ++wave) campaign.OnAllEnemyDead(false);
    campaign.IsOldGame = true;
    Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, true).Forget();
}

// The hand points at a tab of the bar. It returns as long as another lesson leads away from that tab.
WindowSample LeadTo(const char* key, SheetType sheet, const char* text) {
    return {.key = key,
            .open = After([] { Reach(20); }, open_main_sheet_hard_tut, text, ToNumber(sheet)),
            .seconds = 1.5,
            .intended = {"beside the screen: activity_tutorial/mask/focus"},
            .isLast = true};
}

void FindRelic() {
    int id = 0;
    auto type = RelicType::None;
    PlayerService::MoneyService().SetMoney(MoneyType::relic, 10'000);  // each costs more than the one before
    PlayerService::RelicService().UnlockNewRelic(id, type);
    In(ModalType::modal_relic_new_unlocked, Args(id, type))();
}

const AddSamples lessons({
    {"activity_tutorial", After(EarnWaves, open_wave_reward), 1.5},
    {"activity_tutorial_dialog", After([] {}, show_dialog, "tutorial_relic_2")},
    // If their battle is left, these lessons wait for the next one.
    {.key = "activity_drag_tutorial",
     .open = After(PackBag, click_campaign_save_slot, "tutorial_save_slot"),
     .seconds = 12,
     .isLast = true},
    {.key = "lesson_speed",
     .open = After(PackBag, click_x2_speed, "tutorial_speed"),
     .seconds = 12,
     .isLast = true},
    {"lesson_free_speed", After(In(ModalType::modal_x2_pack), active_x2_speed, "tutorial_speed_free"), 1.5},
    {"lesson_upgrade_skill", After(In(SheetType::sheet_skill), upgrade_skill, "tutorial_skill"), 1.5},
    {"lesson_open_hero_enhance", After(In(SheetType::sheet_change_hero), open_hero_enhance), 1.5},
    {"lesson_enhance_hero",
     After(In(ModalType::modal_character_upgrade, Args(101, std::function<void()>())), enhance_hero), 1.5},
    LeadTo("lesson_shop", SheetType::sheet_shop, "tutorial_shop"),
    LeadTo("lesson_relics", SheetType::sheet_equipment, "tutorial_relics"),
    LeadTo("lesson_pets", SheetType::sheet_equipment, "tutorial_pets"),
    LeadTo("lesson_traits", SheetType::sheet_skill, "tutorial_traits"),
    {"lesson_open_chest", After(OpenChests, open_chest_sliver), 1.5},
    {"lesson_find_relic", After(In(ModalType::modal_relic), find_relic), 1.5},
    {"lesson_relic_owned", After(FindRelic, relic_owned), 1.5},
    {"lesson_relic_equipped", After(FindRelic, relic_equip), 1.5},
    {"lesson_equip_relic", After(FindRelic, relic_equip_click), 1.5},
    {"lesson_summon_pets",
     After(In(ModalType::modal_pet, Args(SheetType::sheet_pet_summon)), click_summon_pet), 1.5},
});

}
