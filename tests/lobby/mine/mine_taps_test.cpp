#include "economy/vip_card/vip_card_service.h"
#include "engine/tables.h"
#include "lobby/mine/mine_service.h"
#include "tests/app/taps.h"
#include "tests/captured_log.h"

namespace {

using Amounts = std::map<MoneyType, int>;

// A player who has just opened the mine.
class MineTaps : public Taps {
public:
    MineTaps() : Taps(24) {
        Single<Random>().Seed(7);
        SetAxes(100);
    }

    void OpenMine() {
        Tap("screen_main_menu/challenge");
        TapTwice("modal_challenge/mine");
    }
    void OpenMineWithAutoMode() {
        PlayerService::VipCardService().BuyVipCard(VipCardType::mine);
        game.Pass(2);
        EXPECT_TRUE(game.LeaveWindows());
        OpenMine();
    }
    void TakeRewards() {
        EXPECT_TRUE(IsShown("modal_show_rewards"));
        EXPECT_EQ(PlayedGame::Find("modal_mine")->Find<DrawGroup>()->presence, 1) << "it is not left";
        game.Pass(2);
        if (IsShown("modal_show_rewards")) game.PressBack();  // unless the second tap has closed it
        game.Pass(2.5);                                       // all rewards fly off
        EXPECT_FALSE(IsShown("modal_show_rewards"));
    }
    static void SetAxes(int axes) { PlayerService::MoneyService().SetMoney(MoneyType::mine_axe, axes); }

    // Returns what the player owns of everything that a floor can pay.
    static Amounts Owned() {
        Amounts owned;
        for (MoneyType type : {MoneyType::spirit_stone, MoneyType::pet_food, MoneyType::enhance_stone,
                               MoneyType::gem, MoneyType::ever_stone, MoneyType::lucky_cart}) {
            owned[type] = PlayerService::MoneyService().GetMoney(type);
        }
        return owned;
    }
    static void Add(const std::vector<ResourceItem>& rewards, Amounts& amounts) {
        for (const ResourceItem& reward : rewards) {
            if (reward.ResourceType == ResourceType::money)
                amounts[static_cast<MoneyType>(reward.Id)] += reward.Quantity;
        }
    }
    static void AddChest(ResourceRarity grade, Amounts& amounts) {
        Add(Single<Tables>().Load<MineConfigData>().GetChestRewardByGrade(grade), amounts);
    }

    CapturedLog log;
    MineService& mine = PlayerService::MineService();
};

TEST_F(MineTaps, AFloorFromItsFirstBrickToTheGate) {
    OpenMine();
    EXPECT_EQ(Read("modal_mine/level"), "Floor 1");
    Amounts expected = Owned();
    for (const auto& [index, web] : mine.GetMineWebs()) Add({web.Reward}, expected);
    int axes = 100;
    for (bool isDone = false; !std::exchange(isDone, true);) {
        for (const auto& [index, web] : mine.GetMineWebs()) {
            if (web.IsOpen()) continue;
            isDone = false;
            Tap(fmt::format("modal_mine/{}/{}", KeyToText(index), web.IsOpened ? "ice" : "brick"), 0.5);
            if (web.IsBomb()) game.Pass(1.5);
            --axes;
            EXPECT_EQ(Read("modal_mine/number"), fmt::format("{}/20", axes));
        }
    }
    auto reward =
        std::ranges::find_if(mine.GetMineWebs(), [](const auto& web) { return web.second.CanClaimReward(); });
    TapTwice(fmt::format("modal_mine/{}/reward", KeyToText(reward->first)));
    TakeRewards();
    EXPECT_EQ(Owned(), expected);

    Tap("modal_mine/chest_picture");
    for (int tap = 0; tap < 4; ++tap) TapTwice("chest_opener", 1.2);
    EXPECT_EQ(Read("chest_opener/advice"), "Tap to open");
    AddChest(mine.GetChestGrade(), expected);
    TapTwice("chest_opener", 1.5);
    TakeRewards();
    EXPECT_EQ(Owned(), expected);
    TapTwice("modal_mine/gate", 3);
    EXPECT_EQ(Read("modal_mine/level"), "Floor 2");
    EXPECT_TRUE(IsShown("modal_mine/0_0/brick"));
    Tap("modal_mine/close");
    EXPECT_EQ(Read("modal_challenge/mine_progress"), "Progress 2");
    EXPECT_TRUE(game.LeaveWindows());
    EXPECT_EQ(log.Text(), "");
}

TEST_F(MineTaps, TheCountdownBeginsWithTheFirstPickaxeOfAFullStock) {
    SetAxes(mine.GetMaxAxe());
    OpenMine();
    game.Pass(1);
    Tap("modal_mine/0_0/brick", 0);
    game.PassUntil([this] { return mine.GetNumberAxe() < mine.GetMaxAxe(); });
    EXPECT_EQ(Read("modal_mine/time"), "30:00");
}

TEST_F(MineTaps, TheGatePaysTheRemainingRewards) {
    OpenMine();
    for (const Array2DIndex& cell : mine.GetIndexesOwnChest()) mine.OnClickWeb(cell);
    mine.ClaimChestReward();
    for (const auto& [index, web] : mine.GetMineWebs()) {
        if (!web.HasReward || web.IsBomb()) continue;
        while (!web.IsOpen()) mine.OnClickWeb(index);
    }
    Tap("modal_mine/close");
    Tap("modal_challenge/mine");  // the reopened window shows what has been dug
    Amounts before = Owned();
    TapTwice("modal_mine/gate");
    EXPECT_NE(Owned(), before);
    EXPECT_EQ(mine.GetCurrentFloor(), 1);
    TakeRewards();
    game.Pass(2);
    EXPECT_EQ(mine.GetCurrentFloor(), 2);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(MineTaps, TheGateAlsoPaysForAPickaxeThatStillSwings) {
    for (const Array2DIndex& cell : mine.GetIndexesOwnChest()) mine.OnClickWeb(cell);
    mine.ClaimChestReward();
    std::vector<const PlayerMineWeb*> webs;
    for (const auto& [index, web] : mine.GetMineWebs()) {
        if (web.HasReward && web.TypeItemSpecial == TypeItemSpecialMine::none) webs.push_back(&web);
    }
    ASSERT_GE(webs.size(), 2u);
    Amounts expected = Owned();
    Add({webs[0]->Reward, webs[1]->Reward}, expected);
    mine.OnClickWeb(webs[0]->Index());
    OpenMine();
    Tap(fmt::format("modal_mine/{}/brick", KeyToText(webs[1]->Index())), 0);
    Tap("modal_mine/gate", 2);
    for (int window = 0; window < 2; ++window) {
        game.PressBack();
        game.Pass(2);
    }
    EXPECT_EQ(mine.GetCurrentFloor(), 2);
    EXPECT_EQ(Owned(), expected);
}

TEST_F(MineTaps, AutoModePaysAllRewardsOfThreeFloors) {
    OpenMineWithAutoMode();
    mine.ChangeBonusSpiritStoneClaim(-1);  // the expected sum does not include this bonus
    Amounts expected = Owned();
    TapTwice("modal_mine/auto", 0);
    EXPECT_TRUE(IsShown("modal_mine/stop"));
    for (int floor = 1; floor <= 3; ++floor) {
        auto webs = mine.GetMineWebs();
        ResourceRarity grade{};
        EXPECT_TRUE(game.PassUntil(
            [&] {
                if (mine.GetCurrentFloor() > floor) return true;
                webs = mine.GetMineWebs();
                grade = mine.GetChestGrade();
                return false;
            },
            60));
        for (const auto& [index, web] : webs) {
            EXPECT_FALSE(web.CanClaimReward()) << KeyToText(index) << " of floor " << floor;
            if (web.IsClaimedReward) Add({web.Reward}, expected);
        }
        AddChest(grade, expected);
    }
    game.Pass(1);  // the clouds open
    Tap("modal_mine/stop", 2);
    TakeRewards();
    for (const auto& [index, web] : mine.GetMineWebs()) {
        if (web.IsClaimedReward) Add({web.Reward}, expected);
    }
    EXPECT_EQ(Owned(), expected);
    EXPECT_TRUE(IsShown("modal_mine/auto"));

    Tap("modal_mine/auto", 0.5);
    // Works as soon as no clouds are in the way.
    EXPECT_TRUE(game.PassUntil([this] {
        game.Tap("modal_mine/close");
        return !PlayedGame::Find("modal_mine");
    }));
    int axes = mine.GetNumberAxe();
    game.Pass(3);
    EXPECT_EQ(mine.GetNumberAxe(), axes) << "it ends with its window";
    EXPECT_FALSE(mine.IsAuto());
    EXPECT_EQ(log.Text(), "");
}

TEST_F(MineTaps, AutoModeSendsNoCloudsOverTheLuckyCarts) {
    OpenMineWithAutoMode();
    Tap("modal_mine/auto", 0.5);
    Tap("modal_mine/cart");
    bool isCovered = false;
    int floor = mine.GetCurrentFloor();
    EXPECT_TRUE(game.PassUntil([&] {
        const TouchTarget* touched = Single<Touches>().FindTarget(PlaceOf("modal_lucky_cart"));
        isCovered |= !touched->GetObject().IsInside(PlayedGame::Get("modal_lucky_cart"));
        return mine.GetCurrentFloor() > floor + 1;
    }));
    EXPECT_FALSE(isCovered);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(MineTaps, LeavingAutoModeShowsWhatItHasEarned) {
    OpenMineWithAutoMode();
    Tap("modal_mine/auto", 0);
    EXPECT_TRUE(game.PassUntil([this] { return mine.GetCurrentFloor() > 1; }, 60));
    game.PressBack();  // while the floor changes
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("modal_mine"));
    EXPECT_TRUE(IsShown("modal_show_rewards"));
}

TEST_F(MineTaps, ABurningBombExplodesAfterTheWindowIsReopened) {
    auto findBomb = [this] {
        return std::ranges::find_if(mine.GetMineWebs(), [](const auto& web) { return web.second.IsBomb(); });
    };
    while (findBomb() == mine.GetMineWebs().end()) {
        for (const Array2DIndex& cell : mine.GetIndexesOwnChest()) mine.OnClickWeb(cell);
        mine.ClaimChestReward();
        mine.UnlockNewRoom();
    }
    const PlayerMineWeb& bomb = findBomb()->second;
    OpenMine();
    Tap(fmt::format("modal_mine/{}/brick", KeyToText(bomb.Index())), 0.6);
    UIService::CloseAllModals();
    game.Pass(2);
    EXPECT_TRUE(bomb.IsBurning());
    OpenMine();
    game.Pass(2);
    EXPECT_FALSE(bomb.IsBurning());
    EXPECT_TRUE(PlayedGame::CanTouchMainScreen() || game.Tap("modal_mine/close"));
    EXPECT_EQ(log.Text(), "");
}

// Taps at random on everything that the mine shows.
TEST_F(MineTaps, RandomTapsNeverBlockTheMine) {
    PlayerService::VipCardService().BuyVipCard(VipCardType::mine);
    Random random(3);
    constexpr int taps = 800;
    for (int tap = 0; tap < taps; ++tap) {
        if (!PlayedGame::Find("modal_mine")) {
            ASSERT_TRUE(game.LeaveWindows());
            SetAxes(random.Range(0, 40));
            UIService::OpenModalAsync(ModalType::modal_mine).Forget();
            game.Pass(0.5);
        }
        std::vector<Vector2> buttons;
        PlayedGame::AddButtons(game.OpenWindow()->GetObject(), buttons);
        if (!buttons.empty()) game.TapAt(buttons[random.Range(0, static_cast<int>(buttons.size()))]);
        game.Pass(random.Range(0.0f, 0.7f));
        ASSERT_EQ(log.Text(), "") << tap;
    }
    EXPECT_TRUE(game.LeaveWindows());
    EXPECT_GT(mine.GetCurrentFloor(), 1);
}

}
