#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/heroes/sheet_change_hero.h"
#include "growth/skills/sheet_skill_ui.h"
#include "growth/skills/skill_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_messages.h"
#include "windows/service/ui_service.h"
#include "words/player_rank.h"

namespace {

// A player who has two heroes, some levels, and gems for a third.
void MeetHeroes() {
    constexpr int untilAllTabsOpen = 4;
    PlayerService::CampaignService().CheatLevelMaxCampaign(untilAllTabsOpen);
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

// Selects a hero who is for sale.
Task<> LookAtAldous() {
    OpenHeroes();
    co_await RealSeconds(0.6);
    constexpr size_t aldous = 4;  // index; the first card is a hidden sample
    Object* cards = PlayedGame::Find("sheet_change_hero/cards");
    if (cards) cards->FindAll<HeroItem>().at(aldous)->button->onClick.Raise();
}

// Opens the skills of a player between the ranks advanced_1 and advanced_2.
void OpenSkills() {
    MeetHeroes();
    auto skills = Single<PlayerSaveLoadService>()[SkillCollection].GetSnapshot();
    skills->PlayerRank = PlayerRank::advanced_1;
    skills->SkillSlots = {5, 4, 3};
    skills->SkillExp = 72;
    skills->MileStone = 14;
    PlayerService::SkillService().UpdatePlayerCollection();
    WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_skill});
}

Task<> AskAboutRank() {
    OpenSkills();
    co_await RealSeconds(0.6);
    Object* tabs = PlayedGame::Find("sheet_skill/tabs");
    if (!tabs) co_return;   // a tap has already closed the sheet
    tabs->SetActive(true);  // as once traits are open
    constexpr Vector2 rankOnStrip{410, 980};
    constexpr int advanced_2 = 14;
    WorldMessenger::Pub(RankUpDetailMessage{rankOnStrip, MilestoneInfo(advanced_2)});
}

std::function<void()> Open(ModalType window, Args args) {
    return [=] { UIService::OpenModalAsync(window, args).Forget(); };
}

constexpr int NO_WEAPON = -1, POISON = 10;

const AddSamples heroes({
    {"sheet_skill", OpenSkills},
    {"sheet_skill_rank", [] { AskAboutRank().Forget(); }, 1.5},
    {"modal_skill_info", Open(ModalType::modal_skill_info, {})},
    {"modal_milestone_reach", Open(ModalType::modal_milestone_reach, Args(StatType::critical_damage)), 1.5},
    {"modal_rank_up",
     Open(ModalType::modal_rank_up, Args(PlayerRank::beginner, PlayerRank::rookie_1, POISON, StatType::none)),
     1.5},
    {"modal_rank_up_skill",
     Open(ModalType::modal_rank_up,
          Args(PlayerRank::advanced_2, PlayerRank::advanced_3, NO_WEAPON, StatType::critical_chance)),
     1.5},
    {"sheet_change_hero", OpenHeroes},
    {"sheet_change_hero_buy", [] { LookAtAldous().Forget(); }, 2},
    {"modal_character_upgrade", [] { OpenLevels(102); }, 1.5},
    {"modal_character_upgrade_new", [] { OpenLevels(101); }, 1.5},
});

}
