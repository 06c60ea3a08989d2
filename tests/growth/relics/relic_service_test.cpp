#include "growth/relics/relic_service.h"

#include "growth/power/effect_service.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

namespace {

class RelicServiceTest : public PlayerTest {
public:
    RelicServiceTest() : PlayerTest({RegisterRelics}) { Start(); }

    int Balance() { return PlayerService::MoneyService().GetMoney(MoneyType::relic); }
    void SetBalance(int value) { PlayerService::MoneyService().SetMoney(MoneyType::relic, value); }
    int Find() {
        int id = 0;
        auto type = RelicType::None;
        return relics.UnlockNewRelic(id, type) ? id : -1;
    }
    std::shared_ptr<PlayerRelicCollection> Saved() {
        return Single<PlayerSaveLoadService>()[RelicCollection].GetSnapshot();
    }
    float Buff(StatType stat) { return PlayerService::EffectService().GetStatBuff(stat); }

    RelicService& relics = PlayerService::RelicService();
};

TEST_F(RelicServiceTest, RelicsAreFoundInOrderAndCostMoreEachTime) {
    SeenWindows windows({"activity_not_enough_resource"});
    SetBalance(10 + 13 + 18);
    EXPECT_EQ(Find(), 1);
    EXPECT_EQ(Find(), 4);
    EXPECT_EQ(Balance(), 19 - 1);
    SetBalance(18);
    EXPECT_EQ(Find(), -1) << "the third costs 19";
    EXPECT_EQ(Balance(), 18);
    EXPECT_EQ(windows.Keys(), std::vector<std::string>{"activity_not_enough_resource"});
    EXPECT_EQ(relics.GetRelicDiscovered(), "2/21");
    EXPECT_FALSE(relics.IsOwnedRelic(7));
    EXPECT_EQ(Saved()->RelicOwned.size(), 2u);

    SetBalance(1000000);
    std::vector<int> found;
    for (int id = Find(); id > 0; id = Find()) found.push_back(id);
    EXPECT_THAT(found,
                testing::ElementsAre(7, 10, 13, 16, 19, 2, 5, 8, 11, 14, 17, 20, 3, 6, 9, 12, 15, 18, 21));
    int cost = -1;
    EXPECT_FALSE(relics.GetFindCost(cost));
    EXPECT_EQ(relics.GetRelicIdEquip(RelicType::r1), 1) << "only the first of a kind is equipped at once";
}

TEST_F(RelicServiceTest, ARelicThatIsOwnedAlreadyIsNotFoundAgain) {
    SetBalance(1000);
    EXPECT_EQ(Find(), 1);
    Saved()->RelicOwned[7] = {7, 1};  // the relic that would be found third
    EXPECT_EQ(Find(), 10);
    Saved()->RelicOwned[999] = {999, 5};  // of a newer version
    EXPECT_EQ(relics.GetRelicDiscovered(), "3/21");
    EXPECT_EQ(relics.GetEffectBuff().size(), 3u + 2u);
    EXPECT_EQ(Find(), 13);
}

TEST_F(RelicServiceTest, LevelsRaiseTheBonusOfOwnedRelics) {
    SeenWindows windows({"activity_not_enough_resource"});
    EXPECT_EQ(relics.EnhanceRelic(1).LogicCode, LogicCode::RELIC_NOT_OWNED_YET);
    SetBalance(10);
    Find();
    EXPECT_FLOAT_EQ(Buff(StatType::attack), 0.02f + 0.05f);
    SetBalance(4);
    EXPECT_FALSE(relics.CanEnhance(1));
    EXPECT_EQ(relics.EnhanceRelic(1).LogicCode, LogicCode::NOT_ENOUGH_RESOURCES);
    EXPECT_EQ(relics.GetRelicLevel(1), 1);
    SetBalance(5);
    EXPECT_EQ(relics.EnhanceRelic(1).LogicCode, LogicCode::SUCCESS);
    EXPECT_EQ(Balance(), 0);
    EXPECT_FLOAT_EQ(Buff(StatType::attack), 0.025f + 0.05f);

    SetBalance(100000);
    while (relics.EnhanceRelic(1).LogicCode == LogicCode::SUCCESS) {
    }
    EXPECT_EQ(relics.EnhanceRelic(1).LogicCode, LogicCode::RELIC_MAX_LEVEL);
    EXPECT_EQ(Saved()->RelicOwned.At(1).Level, 30);
    EXPECT_FLOAT_EQ(Buff(StatType::attack), 0.02f + 29 * 0.005f + 0.05f);
}

TEST_F(RelicServiceTest, OneOfEachKindIsEquipped) {
    int messages = 0;
    WorldMessenger::Sub<RelicEquippedMessage>([&] { ++messages; }).AddTo(subscriptions);
    relics.EquipRelic(RelicType::r1, 2);
    EXPECT_EQ(relics.GetRelicIdEquip(RelicType::r1), -1);
    SetBalance(100000);
    for (int find = 0; find < 8; ++find) Find();
    relics.EquipRelic(RelicType::r1, 1);
    EXPECT_EQ(messages, 0) << "it was equipped already";
    float before = Buff(StatType::attack);
    relics.EquipRelic(RelicType::r1, 2);
    EXPECT_EQ(messages, 1);
    EXPECT_NEAR(Buff(StatType::attack) - before, -0.05f, 1e-6);
    EXPECT_TRUE(relics.IsRelicEquipped(RelicType::r1, 2));
}

TEST(RelicTables, LevelsCostMoreByAFactor) {
    RelicConfigData config;
    config.relicEnhanceCostMap.push_back({1, 100, 1.1f});
    std::vector<int> costs;
    for (int level : {1, 2, 3, 30}) costs.push_back(config.GetRelicEnhanceCost(1, level));
    EXPECT_THAT(costs, testing::ElementsAre(100, 110, 121, 1586));
}

TEST_F(RelicServiceTest, ListsThatAreClosedStayOnTheDevice) {
    PlayerRelicCollection record;
    record.RelicOwned[17] = {17, 3};
    record.RelicEquipped[RelicType::r6] = {RelicType::r6, 17};
    record.RelicCollectionCollapse[RelicType::r2] = false;
    auto cloud = ReadRecord<PlayerRelicCollection>(WriteRecord(record, RecordForm::Cloud), RecordForm::Cloud);
    EXPECT_EQ(cloud.RelicOwned.At(17).Level, 3);
    EXPECT_EQ(cloud.RelicEquipped.At(RelicType::r6).Id, 17);
    EXPECT_TRUE(cloud.RelicCollectionCollapse.empty());
    auto file = ReadRecord<PlayerRelicCollection>(WriteRecord(record, RecordForm::Local), RecordForm::Local);
    EXPECT_FALSE(file.RelicCollectionCollapse.At(RelicType::r2));
}

}
