#include "battle/fighters/enemy_config_data.h"
#include "engine/audio.h"
#include "engine/tables.h"
#include "modes/dungeon/dungeon_service.h"
#include "tests/modes/special/special_taps.h"
#include "ui/progress_bar.h"

namespace {

constexpr TypeDungeon COINS = TypeDungeon::death_coin_dungeon;
constexpr MoneyType KEY = MoneyType::key_dungeon_death_coin;

class DungeonTaps : public SpecialTaps {
public:
    DungeonTaps() : SpecialTaps(8) {}

    void OpenLevels() {
        Tap("screen_main_menu/dungeon");
        Tap("modal_dungeon/death_coin_dungeon");
    }
    void BeginBattle() {
        OpenLevels();
        Tap("modal_dungeon_level_select/battle");
        PassUntilFight();
    }
    static int NextLevel() { return PlayerService::DungeonService().GetCurrentDungeonLevel(COINS, false); }
};

TEST_F(DungeonTaps, AVictoryPaysAndLeadsToTheNextLevel) {
    int cleared = 0;
    ISubscription clearing = WorldMessenger::Sub<DungeonClearMessage>([&] { ++cleared; });
    int coins = Money(MoneyType::death_coin);
    EXPECT_TRUE(IsShown("screen_main_menu/modes/dungeon/dot")) << "there are keys";
    BeginBattle();
    for (int wave = 1; wave <= 3; ++wave) {
        PassUntilFight();
        EXPECT_EQ(Money(KEY), 2);
        Mode().CheatWinWave();
    }
    EXPECT_EQ(Money(KEY), 1);
    EXPECT_EQ(Money(MoneyType::death_coin), coins + 60);
    game.Pass(6);
    EXPECT_EQ(Single<AudioPlayer>().Music(), "bgm") << "the jingle has ended";
    TapTwice("activity_win_dungeon/claim", 2);
    EXPECT_EQ(cleared, 1);
    EXPECT_TRUE(IsShown("modal_dungeon"));
    EXPECT_EQ(Read("modal_dungeon/death_coin_dungeon/keys"), "1/2");
    EXPECT_EQ(Read("modal_dungeon/death_coin_dungeon/level"), "Lv.2");
    Tap("modal_dungeon/close", 2);
    ExpectMainMenu();
}

TEST_F(DungeonTaps, TheBarIsFullWhenTheLastEnemyHasFallen) {
    BeginBattle();
    ASSERT_TRUE(game.PassUntil([] { return !Mode().enemies.empty(); }));
    Mode().enemies.begin()->second->CharacterStatsBridge->SetHealthToDeath();
    game.Pass(1);  // the other enemies have not come yet
    float part = PlayedGame::Find("screen_dungeon/progress")->Find<ProgressBar>()->Value();
    EXPECT_GT(part, 0);
    EXPECT_LT(part, 0.6f);
}

TEST_F(DungeonTaps, EnemiesOfHighLevelsHaveMoreHealthAndAttack) {
    PlayerService::DungeonService().CheatLevelDungeon(COINS, 10);
    BeginBattle();
    ASSERT_TRUE(game.PassUntil([] { return !Mode().enemies.empty(); }));
    CharacterBridge& enemy = *Mode().enemies.begin()->second;
    Stats usual = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(0, enemy.Id);
    float factor = PlayerService::DungeonService().PowerEnemyPoint();
    EXPECT_GT(factor, 1);
    for (StatType stat : {StatType::health, StatType::attack}) {
        EXPECT_NEAR(enemy.CharacterStatsBridge->AllStats().GetStat(stat), usual.GetStat(stat) * factor, 0.5)
            << ToText(stat);
    }
}

TEST_F(DungeonTaps, ADefeatCostsNoKeyAndLeadsToTheGear) {
    int failed = 0;
    ISubscription failing = WorldMessenger::Sub<FailCampaignMessage>([&] { ++failed; });
    for (int battle = 1; battle <= 2; ++battle) {
        BeginBattle();
        Mode().CheatWinWave();
        PassUntilFight();
        Mode().CheatHeroDead();
        game.Pass(3);
        EXPECT_EQ(Read("activity_lose_dungeon/way"), "Progress 1/3") << "battle " << battle;
        TapTwice("activity_lose_dungeon/gear", 3);
        EXPECT_TRUE(IsShown("sheet_equipment"));
        ExpectMainMenu();
        Tap("screen_main_menu/bar/campaign");
    }
    EXPECT_EQ(failed, 2);
    EXPECT_EQ(Money(KEY), 2);
    EXPECT_EQ(NextLevel(), 1);
}

TEST_F(DungeonTaps, QuittingCostsNoKey) {
    int failed = 0;
    ISubscription failing = WorldMessenger::Sub<FailCampaignMessage>([&] { ++failed; });
    BeginBattle();
    Quit();
    EXPECT_EQ(failed, 1);
    EXPECT_EQ(Money(KEY), 2);
}

// The last enemy dies in the frame in which the player pauses, and so does the hero.
TEST_F(DungeonTaps, ABattleThatIsWonCannotBePausedOrLost) {
    BeginBattle();
    game.Touch(InputEvent::Kind::PointerDown, PlaceOf("screen_dungeon/setting"));
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerUp, PlaceOf("screen_dungeon/setting"));
    game.PassFrame();
    Mode().CheatWinMode();
    Mode().CheatHeroDead();
    game.Pass(2);
    EXPECT_FALSE(IsShown("modal_stat_special_mode"));
    EXPECT_FALSE(IsShown("activity_lose_dungeon"));
    game.PressBack();
    game.Pass(2);
    Tap("modal_dungeon/close", 2);
    ExpectMainMenu();
    EXPECT_EQ(NextLevel(), 2);
}

TEST_F(DungeonTaps, TwoTapsBeginOneBattle) {
    int opened = 0;
    ISubscription opening = WorldMessenger::Sub<OpenModeMessage>([&] { ++opened; });
    OpenLevels();
    TapTwice("modal_dungeon_level_select/battle", 0.05);
    game.TapAt(PlaceOf("modal_dungeon_level_select/battle"));
    game.Pass(3);
    EXPECT_EQ(opened, 1);
    EXPECT_TRUE(IsShown("screen_dungeon"));
    EXPECT_FALSE(IsShown("modal_dungeon"));
}

TEST_F(DungeonTaps, SweepsPayOnce) {
    PlayerService::DungeonService().CheatLevelDungeon(COINS, 4);
    int coins = Money(MoneyType::death_coin);
    OpenLevels();
    auto reward = [] {  // the first child is a hidden sample
        const auto& rewards = PlayedGame::Find("modal_dungeon_level_select/rewards")->Children();
        return rewards.at(1)->FindObject("quantity")->Find<Label>()->Text();
    };
    EXPECT_EQ(reward(), "105");
    Tap("modal_dungeon_level_select/prev");
    EXPECT_EQ(reward(), "90");
    TapTwice("modal_dungeon_level_select/sweep", 2);
    EXPECT_EQ(Money(KEY), 1);
    EXPECT_EQ(Money(MoneyType::death_coin), coins + 90);
    EXPECT_EQ(NextLevel(), 4);
}

TEST_F(DungeonTaps, VideosBringTwoKeysADay) {
    WatchedVideos videos;
    PlayerService::MoneyService().SetMoney(KEY, 0);
    Tap("screen_main_menu/dungeon");
    for (int video = 1; video <= 2; ++video) {
        TapTwice("modal_dungeon/death_coin_dungeon", 2);
        EXPECT_EQ(Money(KEY), 1);
        EXPECT_EQ(PlayerService::DungeonService().GetDungeonWatchAdNumber(COINS), video);
        Tap("modal_dungeon_level_select/close");
        PlayerService::MoneyService().SetMoney(KEY, 0);
    }
    Tap("modal_dungeon/death_coin_dungeon");
    EXPECT_FALSE(IsShown("modal_dungeon_level_select"));
    EXPECT_EQ(Money(KEY), 0);

    // At midnight the list shows the keys of the new day.
    Single<DeviceClock>().Advance(13 * 3600);
    game.Pass(3);
    EXPECT_EQ(Read("modal_dungeon/death_coin_dungeon/keys"), "2/2");
    EXPECT_EQ(PlayerService::DungeonService().GetDungeonWatchAdNumber(COINS), 0);
}

}
