#include "economy/money/money_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Opens the dungeons for a player who has won levels in all of them and has some keys left.
DungeonService& OpenDungeons() {
    constexpr int everythingIsOpen = 30;
    PlayerService::CampaignService().CheatLevelMaxCampaign(everythingIsOpen);
    DungeonService& dungeons = PlayerService::DungeonService();
    constexpr std::array levels = {9, 16, 11, 5, 7};
    for (int type = 1; int level : levels)
        dungeons.CheatLevelDungeon(static_cast<TypeDungeon>(type++), level);
    PlayerService::MoneyService().SetMoney(MoneyType::key_dungeon_relic, 1);
    PlayerService::MoneyService().SetMoney(MoneyType::key_dungeon_trait, 0);
    return dungeons;
}

void Open(ModalType window, const Args& args = {}) {
    OpenDungeons();
    UIService::OpenModalAsync(window, args).Forget();
}

void Fight() { OpenDungeons().OpenGamePlayModeDungeon(TypeDungeon::relic_dungeon, 2).Forget(); }

// Shows the result of a battle that ended in the second of three waves.
void ShowResult(ActivityType window, const Args& args) {
    DungeonService& dungeons = OpenDungeons();
    dungeons.TypeDungeon = TypeDungeon::pet_dungeon;
    dungeons.LoadNewDungeon();
    dungeons.OnAllEnemyDead();
    UIService::OpenActivity(window, args).Forget();
}

const AddSamples dungeons({
    {"modal_dungeon", [] { Open(ModalType::modal_dungeon); }},
    {"modal_dungeon_locked", [] { UIService::OpenModalAsync(ModalType::modal_dungeon).Forget(); }},
    {"modal_dungeon_level_select",
     [] { Open(ModalType::modal_dungeon_level_select, Args(TypeDungeon::relic_dungeon)); }},
    {"modal_dungeon_instruction", [] { Open(ModalType::modal_dungeon_instruction); }},
    {"screen_dungeon", Fight, 9},
    {"activity_win_dungeon",
     [] {
         std::vector<ResourceItem> rewards{{ResourceType::money, ToNumber(MoneyType::egg), 27},
                                           {ResourceType::money, ToNumber(MoneyType::pet_food), 76}};
         ShowResult(ActivityType::activity_win_dungeon, Args(TypeDungeon::pet_dungeon, rewards));
     }},
    {"activity_lose_dungeon", [] { ShowResult(ActivityType::activity_lose_dungeon, {}); }},
});

}
