#include "app/lessons/lesson.h"
#include "economy/money/money_service.h"
#include "growth/relics/relic_service.h"
#include "growth/traits/trait_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// What leads a player through one row of a lesson.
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
    // As the home does when it is free.
    constexpr int looks = 40;
    for (int look = 0; look < looks; ++look) {
        co_await RealSeconds(0.2);
        Lesson::TakeHomeTurn();
    }
}

std::function<void()> After(const std::function<void()>& prepare, TutorialType type, const char* text = "") {
    return [=] {
        prepare();
        Teach({.tutorialType = type, .extraContent = text}).Forget();
    };
}

std::function<void()> In(SheetType sheet) {
    return [sheet] { WorldMessenger::Pub(GoToMainMenuSheetMessage{sheet}); };
}
std::function<void()> In(ModalType window, Args args = {}) {
    return [=] { UIService::OpenModalAsync(window, args).Forget(); };
}

void EarnWaves() {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(2);
    campaign.SetCurrentLevel(2);
    campaign.LoadNewCampaignData();
    for (int wave = 1; wave <= 4; ++wave) campaign.OnAllEnemyDead(false);
    campaign.OnLoseStage();
    In(SheetType::sheet_campaign)();
}

void FindRelic() {
    int id = 0;
    auto type = RelicType::None;
    PlayerService::MoneyService().SetMoney(MoneyType::relic, 10'000);  // each costs more than the last
    PlayerService::RelicService().UnlockNewRelic(id, type);
    In(ModalType::modal_relic_new_unlocked, Args(id, type))();
}

void RollTraits() {
    PlayerService::MoneyService().SetMoney(MoneyType::trait, 20);
    PlayerService::TraitService().ChangeTrait();
    In(SheetType::sheet_trait)();
}

using enum TutorialType;

const AddSamples lessons({
    {"activity_tutorial", After(EarnWaves, open_wave_reward), 8},
    {"activity_tutorial_dialog", After([] {}, show_dialog, "tutorial_relic_2")},
    {"lesson_upgrade_skill", After(In(SheetType::sheet_skill), upgrade_skill, "tutorial_skill"), 1.5},
    {"lesson_open_hero_enhance", After(In(SheetType::sheet_change_hero), open_hero_enhance), 1.5},
    {"lesson_enhance_hero",
     After(In(ModalType::modal_character_upgrade, Args(101, std::function<void()>())), enhance_hero), 1.5},
    {"lesson_open_chest", After(In(SheetType::sheet_shop), open_chest_sliver), 1.5},
    {"lesson_find_relic", After(In(ModalType::modal_relic), find_relic), 1.5},
    {"lesson_relic_owned", After(FindRelic, relic_owned), 1.5},
    {"lesson_relic_equipped", After(FindRelic, relic_equip), 1.5},
    {"lesson_equip_relic", After(FindRelic, relic_equip_click), 1.5},
    {"lesson_summon_pets",
     After(In(ModalType::modal_pet, Args(SheetType::sheet_pet_summon)), click_summon_pet), 1.5},
});

}
