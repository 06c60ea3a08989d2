#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_messages.h"
#include "windows/service/ui_service.h"

namespace {

// A player who has two heroes, some levels, and gems for a third.
void MeetHeroes() {
    MoneyService& money = PlayerService::MoneyService();
    money.SetMoney(MoneyType::death_coin, 3100);
    money.SetMoney(MoneyType::exp_shard, 100);
    money.SetMoney(MoneyType::gem, 1850);
    HeroService& heroes = PlayerService::HeroService();
    heroes.EarnHero(102);
    for (int level = 1; level <= 6; ++level) heroes.Upgrade(102, heroes.GetUpgradeData(level, 102));
}

void OpenHeroes() {
    MeetHeroes();
    WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_change_hero});
}

void OpenLevels(int heroId) {
    MeetHeroes();
    UIService::OpenModalAsync(ModalType::modal_character_upgrade, Args(heroId)).Forget();
}

void OpenSkills() {
    MeetHeroes();
    WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_skill});
}

const AddSamples heroes({
    {"sheet_skill", OpenSkills},
    {"sheet_change_hero", OpenHeroes},
    {"modal_character_upgrade", [] { OpenLevels(102); }, 1.5},
    {"modal_character_upgrade_new", [] { OpenLevels(101); }, 1.5},
});

}
