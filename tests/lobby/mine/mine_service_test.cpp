#include "lobby/mine/mine_service.h"

#include "economy/ads/ads_service.h"
#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

namespace {

using enum LogicCode;
constexpr MoneyType AXE = MoneyType::mine_axe;
constexpr MoneyType STONE = MoneyType::spirit_stone;

// The first floor of the mine, with the things that the test hides in it.
class MineServiceTest : public PlayerTest {
public:
    MineServiceTest() : PlayerTest({RegisterAds, RegisterMine}) { Start(); }

    using Lay = std::function<void(PlayerMineCollection&)>;
    void LayFloor(const Lay& lay) {
        auto& slot = Single<PlayerSaveLoadService>()[MineCollection];
        auto floor = std::make_shared<PlayerMineCollection>(*slot.GetSnapshot());
        for (auto& [index, web] : floor->MineWebs) web = {.Row = index.Row, .Column = index.Col};
        floor->Chest = {.WebsOwnChest = {{5, 3}, {5, 4}}};
        lay(*floor);
        slot.SaveData(floor);
        mine.UpdatePlayerCollection();
    }
    static void Hide(PlayerMineCollection& floor, Array2DIndex cell, int stones,
                     TypeItemSpecialMine special = TypeItemSpecialMine::none) {
        PlayerMineWeb& web = floor.MineWebs[cell];
        web.HasReward = true;
        web.TypeItemSpecial = special;
        if (stones > 0) web.Reward = {ResourceType::money, ToNumber(STONE), stones};
    }
    LogicCode Hit(Array2DIndex cell) { return mine.OnClickWeb(cell).LogicCode; }
    static void SetAxes(int axes) { PlayerService::MoneyService().SetMoney(AXE, axes); }

    MineService& mine = PlayerService::MineService();
};

TEST_F(MineServiceTest, AFloorIsDugOnceAndPaysOnce) {
    LayFloor([](PlayerMineCollection& floor) {
        Hide(floor, {0, 0}, 2);
        Hide(floor, {0, 1}, 5, TypeItemSpecialMine::ice_brick);
    });
    EXPECT_EQ(Hit({0, 0}), SUCCESS);
    EXPECT_EQ(Hit({0, 0}), MINI_GAME_WEB_ALREADY_OPENED);
    EXPECT_EQ(Hit({0, 5}), MINI_GAME_WEB_NOT_HAVE);
    EXPECT_EQ(Hit({0, 1}), SUCCESS);
    EXPECT_EQ(mine.ClaimAllRewardsOpened().size(), 1u) << "the ice is only cracked";
    EXPECT_EQ(Hit({0, 1}), SUCCESS);
    EXPECT_EQ(Hit({0, 1}), MINI_GAME_WEB_ALREADY_OPENED);
    for (int tap = 0; tap < 2; ++tap) mine.ClaimAllRewardsOpened();
    EXPECT_EQ(Money(STONE), 7);
    EXPECT_EQ(Money(AXE), 17);

    Hit({5, 3});
    EXPECT_TRUE(mine.IsShowChest());
    EXPECT_TRUE(mine.ClaimChestReward().empty()) << "a brick still lies on it";
    mine.UnlockNewRoom();
    EXPECT_EQ(mine.GetCurrentFloor(), 1);
    Hit({5, 4});
    EXPECT_THAT(analytics.events, testing::Contains("mine {\"level\":1}"));
    EXPECT_FALSE(mine.ClaimChestReward().empty());
    EXPECT_TRUE(mine.ClaimChestReward().empty());
    for (int tap = 0; tap < 2; ++tap) mine.UnlockNewRoom();
    EXPECT_EQ(mine.GetCurrentFloor(), 2);

    SetAxes(0);
    EXPECT_EQ(Hit({0, 0}), MINI_GAME_NOT_ENOUGH_TORCH);
}

TEST_F(MineServiceTest, ABombClearsItsRowThenItsColumn) {
    LayFloor([](PlayerMineCollection& floor) {
        Hide(floor, {2, 3}, 0, TypeItemSpecialMine::bomb);
        Hide(floor, {2, 0}, 1, TypeItemSpecialMine::ice_brick);
        Hide(floor, {4, 3}, 3, TypeItemSpecialMine::ice_brick);
    });
    Hit({4, 3});
    EXPECT_TRUE(mine.OnUseMagicWand({2, 3}).empty()) << "it is still hidden";
    Hit({2, 3});
    std::vector<Array2DIndex> cleared{{2, 0}, {2, 1}, {2, 2}, {2, 4}, {0, 3}, {1, 3}, {3, 3}, {4, 3}, {5, 3}};
    EXPECT_EQ(mine.OnUseMagicWand({2, 3}), cleared);
    EXPECT_TRUE(mine.OnUseMagicWand({2, 3}).empty());
    EXPECT_EQ(Money(AXE), 18);
    mine.ClaimAllRewardsOpened();
    EXPECT_EQ(Money(STONE), 3) << "the cracked ice is broken, the other one cracked";
}

// The player has `axes` of at most 20 pickaxes, and `away` seconds have passed since the last interval of
// half an hour began.
TEST_F(MineServiceTest, PickaxesComeBackWhileThePlayerIsAway) {
    struct Case {
        int axes;
        double away;
        int back;
    };
    for (const Case& each : {Case{17, 1799, 17}, {17, 1800, 18}, {17, 1e6, 20}, {25, 1e6, 25}}) {
        SetAxes(20);
        Hit({0, 0});
        LayFloor([](PlayerMineCollection&) {});
        SetAxes(each.axes);
        clock.Advance(each.away);
        mine.UpdatePlayerCollection();
        EXPECT_EQ(Money(AXE), each.back) << each.axes << " after " << each.away;
    }
}

TEST_F(MineServiceTest, TheVipCardBringsStonesAndPickaxes) {
    auto change = [](ResourceType type, int amount) {
        ResourceItem benefit{type, 0, amount};
        amount > 0 ? ResourceService::Add(benefit, EarnSource::mine_vip, "", ResourceFromType::iap, false)
                   : ResourceRoutes::Find(type)->Sub({type, 0, -amount});
    };
    LayFloor([](PlayerMineCollection& floor) {
        Hide(floor, {0, 0}, 10);
        Hide(floor, {0, 1}, 100);
    });
    change(ResourceType::mine_bonus_spirit_stone, 25);
    SetAxes(20);
    change(ResourceType::mine_bonus_max_pick_axe, 10);
    EXPECT_EQ(mine.GetMaxAxe(), 30);
    Live(1801);
    EXPECT_EQ(Money(AXE), 21) << "the raised cap refills at once";
    Hit({0, 0});
    mine.ClaimAllRewardsOpened();
    EXPECT_EQ(Money(STONE), 12) << "halves go to the even side";
    Hit({0, 1});
    mine.ClaimAllRewardsOpened();
    EXPECT_EQ(Money(STONE), 137);
    change(ResourceType::mine_bonus_spirit_stone, -30);
    change(ResourceType::mine_bonus_max_pick_axe, -30);
    EXPECT_EQ(mine.GetMaxAxe(), 20);
}

TEST_F(MineServiceTest, VideosBringPickaxesUntilMidnight) {
    SeenWindows windows{{"modal_show_rewards"}};
    WatchedVideos videos;
    PlayerService::AdsService().InitializeMaxSdk([] {});
    Live(1);
    for (int watched = 1; watched <= 4; ++watched) {
        SetAxes(0);
        for (int tap = 0; tap < 2; ++tap) mine.WatchAdToClaimAxe();
        Live(2);
        EXPECT_EQ(Money(AXE), watched <= 3 ? 5 : 0);
    }
    EXPECT_EQ(mine.GetIndexAdString(), "(0/3)");
    clock.Advance(14 * 3600);
    Live(2);
    EXPECT_EQ(mine.GetIndexAdString(), "(3/3)");
}

TEST_F(MineServiceTest, AChestKeepsTheResultsOfItsTapsAndStaysWithinTheGrades) {
    for (int attempt = 0; attempt < 60; ++attempt) {
        LayFloor([](PlayerMineCollection& floor) { floor.Chest.ChestGrade = ResourceRarity::rare; });
        std::vector<bool> taps = mine.GenerateRandomBool();
        EXPECT_EQ(taps.size(), 4u);
        EXPECT_EQ(std::ranges::count(taps, true), ToNumber(mine.GetChestGrade()) - 2);
        mine.UpdatePlayerCollection();
        EXPECT_EQ(mine.GenerateRandomBool(), taps);
    }
    // A table that would raise the chest beyond its last grade.
    MineConfigData config;
    config.mineChestRewardMap.push_back({.chestGrade = ResourceRarity::common});
    EXPECT_TRUE(config.GetChestRewardByGrade(ResourceRarity::uncommon).empty());
}

TEST_F(MineServiceTest, EveryFloorLeadsToTheNext) {
    const MineConfigData& config = Single<Tables>().Load<MineConfigData>();
    PlayerMineCollection floor;
    std::map<MineFloorType, int> rooms;
    for (int number = 1; number <= 10'000; ++number) {
        floor.OnNewFloorUnlock(config.GetNewRandomRoom(floor.NewFloor + 1), config);
        ++rooms[floor.RoomType];
        ASSERT_TRUE(floor.IsWholeFloor());
        const MineFloorConfig& room = config.mineFloorConfigMap.Get(floor.RoomType);
        const MineFloorChestConfig& chest = config.mineFloorChestConfigMap.Get(floor.RoomType);
        const std::vector<Array2DIndex>& own = floor.Chest.WebsOwnChest;
        ASSERT_EQ(static_cast<int>(own.size()), chest.chestSizeX * chest.chestSizeY);
        ASSERT_EQ(own.back().Row - own.front().Row + 1, chest.chestSizeY);
        for (const Array2DIndex& cell : own) ASSERT_FALSE(floor.MineWebs.At(cell).HasReward);
        auto rewards =
            std::ranges::count_if(floor.MineWebs, [](const auto& web) { return web.second.HasReward; });
        ASSERT_GE(rewards, room.minReward);
        ASSERT_LE(rewards, room.maxReward);
    }
    for (const auto& [room, name] : EnumList<MineFloorType>::items) EXPECT_GT(rooms[room], 500) << name;
}

TEST_F(MineServiceTest, ADamagedFloorIsLaidAgain) {
    for (Array2DIndex outside : {Array2DIndex{99, 0}, {-1, 0}, {0, 5}, {0, -1}}) {
        LayFloor([&](PlayerMineCollection& floor) {
            floor.MineWebs.Remove({0, 0});
            floor.MineWebs[outside] = {.Row = outside.Row, .Column = outside.Col};
        });
        EXPECT_TRUE(mine.GetMineWebs().Contains({0, 0}));
        EXPECT_FALSE(mine.GetMineWebs().Contains(outside)) << KeyToText(outside);
    }
}

// Tables that ask for more than exists.
TEST_F(MineServiceTest, DrawsAreBounded) {
    MineConfigData config;
    config.webRewardRateMap.push_back({.id = 1, .rate = 1, .rewards = {{}}, .maxValue = 3});
    EXPECT_EQ(config.GetWebRandomReward(20).size(), 3u);
    config.webRewardRateMap.push_back({.id = 2, .rate = 1, .rewards = {{}}});
    config.mineFloorConfigMap.push_back({.floorType = MineFloorType::C, .minReward = 90, .maxReward = 90});
    config.mineFloorChestConfigMap.push_back(
        {.floorType = MineFloorType::C, .chestSizeX = 3, .chestSizeY = 2});
    PlayerMineCollection floor;
    floor.LayFloor(MineFloorType::C, config);
    EXPECT_EQ(std::ranges::count_if(floor.MineWebs, [](const auto& web) { return web.second.HasReward; }),
              24);
}

}
