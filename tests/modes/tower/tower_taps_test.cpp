#include "modes/tower/manager_mode_tower.h"
#include "tests/modes/special/special_taps.h"

namespace {

constexpr MoneyType TICKET = MoneyType::tower_ticket;

class TowerTaps : public SpecialTaps {
public:
    TowerTaps() : SpecialTaps(16) {}

    void OpenTower() {
        Tap("screen_main_menu/challenge");
        Tap("modal_challenge/tower", 2);
    }
    void BeginBattle() {
        OpenTower();
        TapTwice("activity_tower/start");
        PassUntilFight();
    }
    void WinFloor() {
        PassUntilFight();
        Mode().CheatWinWave();
        game.Pass(1);
    }
    void LeaveTower() {
        EXPECT_TRUE(IsShown("activity_tower"));
        EXPECT_FALSE(Single<GameplayModeController>().IsOpen());
        Tap("activity_tower/close");
        Tap("modal_challenge/close", 2);
        ExpectMainMenu();
    }
    static TowerService& Tower() { return PlayerService::TowerService(); }
};

TEST_F(TowerTaps, ADamagedPlaceLeadsToTheFirstFloor) {
    auto save = Single<PlayerSaveLoadService>()[TowerCollection].GetSnapshot();
    save->Level = 0;
    save->Floor = -1;
    Tower().SavePlayerCollection();
    Restart();
    OpenTower();
    EXPECT_EQ(Read("activity_tower/floor"), "Floor 1");
}

TEST_F(TowerTaps, WonFloorsPayAndLeadHigher) {
    std::vector<std::pair<int, int>> cleared;
    ISubscription clearing = WorldMessenger::Sub<ClearTowerMessage>(
        [&](const ClearTowerMessage& message) { cleared.emplace_back(message.levelWin, message.floorWin); });
    int stones = Money(MoneyType::enhance_stone);
    BeginBattle();
    EXPECT_EQ(Money(TICKET), 4);
    Mode().Player->CharacterStatsBridge->ChangePercentHealth(0.2f);
    WinFloor();
    EXPECT_EQ(Read("activity_win_tower/way_text"), "Progress 1/10");
    TapTwice("activity_win_tower/next");
    EXPECT_EQ(Money(TICKET), 3);
    PassUntilFight();
    EXPECT_EQ(Read("screen_tower/floor"), "Floor 2");
    EXPECT_EQ(Mode().Player->CharacterStatsBridge->GetCurrentHealthPercent(), 1);
    EXPECT_FALSE(IsShown("activity_win_tower"));
    WinFloor();
    TapTwice("activity_win_tower/close", 3);
    EXPECT_EQ(Read("activity_tower/floor"), "Floor 3");
    EXPECT_EQ(Read("activity_tower/progress"), "2/10");
    LeaveTower();
    EXPECT_EQ(cleared, (std::vector<std::pair<int, int>>{{1, 1}, {1, 2}}));
    EXPECT_EQ(Money(MoneyType::enhance_stone), stones + 24);
    EXPECT_EQ(Money(TICKET), 3);
}

TEST_F(TowerTaps, ALostFloorCostsItsTicketAndLeadsToTheGear) {
    int failed = 0;
    ISubscription failing = WorldMessenger::Sub<FailCampaignMessage>([&] { ++failed; });
    BeginBattle();
    Mode().CheatHeroDead();
    game.Pass(3);
    EXPECT_EQ(Read("activity_lose_tower/way"), "Progress 0/10");
    TapTwice("activity_lose_tower/gear", 3);
    EXPECT_TRUE(IsShown("sheet_equipment"));
    ExpectMainMenu();
    EXPECT_EQ(failed, 1);
    EXPECT_EQ(Money(TICKET), 4);
    EXPECT_EQ(Tower().CurrentFloor(), 1);
}

TEST_F(TowerTaps, QuittingCostsTheTicketAndLeadsToTheMenu) {
    BeginBattle();
    Quit();
    EXPECT_EQ(Money(TICKET), 4);
    EXPECT_EQ(Tower().CurrentFloor(), 1);
}

class BrokenTower : public ManagerModeTower {
    Task<> OnOpenMode() override { throw std::runtime_error("no way in"); }
};

TEST_F(TowerTaps, ABattleThatFailsToOpenReturnsItsTicket) {
    Single<ComponentTypes>().Register<BrokenTower>("ManagerModeTower");
    OpenTower();
    Tap("activity_tower/start");
    EXPECT_FALSE(Single<GameplayModeController>().IsOpen());
    EXPECT_EQ(Money(TICKET), 5);
    EXPECT_EQ(log.Text(), "no way in");
}

TEST_F(TowerTaps, AutoPlayContinuesUntilTheTicketsAreUsedUp) {
    OpenTower();
    Tap("activity_tower/auto");
    EXPECT_FALSE(Tower().IsAuto());  // not open yet
    Tap("activity_tower/close");
    Tower().SetLevel(2);
    Tap("modal_challenge/tower", 2);
    Tap("activity_tower/auto");
    EXPECT_TRUE(Tower().IsAuto());
    Tap("activity_tower/start");
    for (int floor = 1; floor <= 5; ++floor) {
        WinFloor();
        EXPECT_EQ(Tower().CurrentFloor(), floor + 1);
        if (floor == 1) {  // one tap stops auto-play, another one restarts its countdown
            Tap("activity_win_tower/auto", 5);
            EXPECT_TRUE(IsShown("activity_win_tower"));
            Tap("activity_win_tower/auto", 2.5);
            EXPECT_TRUE(IsShown("activity_win_tower"));
        }
    }
    game.Pass(5);
    EXPECT_EQ(Money(TICKET), 0);
    Tap("activity_win_tower/next");
    EXPECT_TRUE(IsShown("activity_win_tower"));
    Tap("activity_win_tower/close", 3);
    Tap("activity_tower/start");
    EXPECT_TRUE(IsShown("activity_purchase_ticket_tower"));
    Tap("activity_purchase_ticket_tower/close");
    LeaveTower();
}

TEST_F(TowerTaps, TheLastFloorLeadsToItsChest) {
    Tower().SetFloor(10);
    Tower().ShowDoneAnim();
    BeginBattle();
    WinFloor();
    EXPECT_FALSE(IsShown("activity_win_tower/next"));
    Tap("activity_win_tower/open", 4);
    EXPECT_EQ(Read("activity_tower/chest_name"), "Tower 1");
    EXPECT_EQ(Read("activity_tower/name"), "Tower 2");
    int gems = Money(MoneyType::gem);
    TapTwice("activity_tower/claim", 0);
    EXPECT_EQ(Money(MoneyType::gem), gems + 50);  // the chest pays while it is still opening
    game.Pass(3);
    EXPECT_TRUE(game.LeaveWindows());
    ExpectMainMenu();
    EXPECT_EQ(Money(MoneyType::gem), gems + 50);
}

// A player who leaves the chest can claim it later, or gets it with the next one.
TEST_F(TowerTaps, AChestIsNeverLost) {
    Tower().SetFloor(10);
    Tower().OnTowerFloorWin();
    int gems = Money(MoneyType::gem);
    for (int floor = 1; floor < 10; ++floor) Tower().OnTowerFloorWin();
    EXPECT_TRUE(Tower().CanClaimRewardPassLevel());
    EXPECT_EQ(Money(MoneyType::gem), gems);
    Tower().OnTowerFloorWin();
    EXPECT_EQ(Money(MoneyType::gem), gems + 50);
    EXPECT_TRUE(Tower().CanClaimRewardPassLevel());
    EXPECT_EQ(Tower().ClaimRewardPassLevel().size(), 2u);
    EXPECT_TRUE(Tower().ClaimRewardPassLevel().empty());
    EXPECT_EQ(Money(MoneyType::gem), gems + 100);
}

TEST_F(TowerTaps, TicketsForGemsAndVideos) {
    PlayerService::MoneyService().SetMoney(TICKET, 0);
    PlayerService::MoneyService().SetMoney(MoneyType::gem, 100);
    OpenTower();
    Tap("activity_tower/start");
    Tap("activity_purchase_ticket_tower/more");
    EXPECT_EQ(Read("activity_purchase_ticket_tower/price"), "60");
    TapTwice("activity_purchase_ticket_tower/buy", 2);
    EXPECT_EQ(Money(TICKET), 2);
    EXPECT_EQ(Money(MoneyType::gem), 40);
    EXPECT_EQ(Tower().GetMaxTicketToBuy(), 1);
    EXPECT_FALSE(Tower().BuyTicketByGem(2));
    EXPECT_EQ(Money(TICKET), 2);

    for (bool isWatched : {false, true}) {
        WatchedVideos videos(isWatched);
        int added = -1;
        Tower().AddTicketByAd([&](bool isAdded) { added = isAdded; });
        game.Pass(2);
        EXPECT_EQ(added, isWatched);
        EXPECT_EQ(Money(TICKET), isWatched ? 3 : 2);
    }
    EXPECT_EQ(Tower().GetTextAdTicket(), "Free (1/2)");
}

TEST_F(TowerTaps, TheGemCounterOpensTheShop) {
    OpenTower();
    Tap("activity_tower/gems", 2);
    EXPECT_FALSE(IsShown("activity_tower"));
    EXPECT_FALSE(IsShown("modal_challenge"));
    EXPECT_TRUE(IsShown("sheet_shop_currency"));
}

}
