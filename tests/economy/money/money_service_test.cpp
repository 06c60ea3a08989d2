#include "tests/player/player_fixture.h"

namespace {

class MoneyServiceTest : public PlayerTest {
public:
    MoneyServiceTest() {
        Start();
        WorldMessenger::Sub<MoneyChange>([this](const MoneyChange& message) {
            messages.push_back(fmt::format("change {}", ToText(message.Type)));
        }).AddTo(subscriptions);
        WorldMessenger::Sub<MoneyEarnMessage>([this](const MoneyEarnMessage& message) {
            messages.push_back(fmt::format("earn {}", message.value));
        }).AddTo(subscriptions);
        WorldMessenger::Sub<MoneyUseMessage>([this](const MoneyUseMessage& message) {
            messages.push_back(fmt::format("use {}", message.value));
        }).AddTo(subscriptions);
    }
    MoneyService& money = PlayerService::MoneyService();
    std::vector<std::string> messages;
};

TEST_F(MoneyServiceTest, BalancesStayBetweenZeroAndTheLargestInt) {
    EXPECT_FALSE(money.HasMoney(MoneyType::gem));
    EXPECT_TRUE(money.IsHaveEnoughMoney(MoneyType::gem, 0));
    struct Case {
        int balance, added, result;
    };
    constexpr int most = std::numeric_limits<int>::max();
    for (auto [balance, added, result] : {Case{0, 50, 50}, {30, -80, 0}, {most - 1, 5, most}}) {
        money.SetMoney(MoneyType::gem, balance);
        money.AddMoney(MoneyType::gem, added, false);
        EXPECT_EQ(money.GetMoney(MoneyType::gem), result);
    }
    EXPECT_EQ(Single<PlayerSaveLoadService>()[MoneyCollection].GetSnapshot()->GetMoney(MoneyType::gem), most);
}

TEST_F(MoneyServiceTest, SpendingReportsTheRequestedAmount) {
    money.AddMoney(MoneyType::gem, 60, true);
    money.SubMoney(MoneyType::gem, 100, SpendSource::shop, "chest", true);
    EXPECT_THAT(messages, testing::ElementsAre("change gem", "earn 60", "change gem", "use 100"));
    EXPECT_THAT(analytics.events, testing::ElementsAre(R"(spend_resource {"item_category":0,"item_id":1,)"
                                                       R"("source":"shop","source_id":"chest","value":"100",)"
                                                       R"("remaining_value":"0"})"));
    analytics.events.clear();
    money.SubMoney(MoneyType::gold, 5, SpendSource::battle, "", true);
    EXPECT_FALSE(money.HasMoney(MoneyType::gold));
    EXPECT_TRUE(analytics.events.empty());
}

TEST_F(MoneyServiceTest, BonusPercentsRoundToTheEvenNeighbour) {
    money.ChangeValueBonus(MoneyType::gem, 20);  // no effect: there is no record of gems yet
    money.AddMoney(MoneyType::gem, 1, false);
    EXPECT_EQ(money.GetValueBonus(MoneyType::gem), 0);
    money.ChangeValueBonus(MoneyType::gem, 50);
    EXPECT_EQ(money.GetFinalValueBonus(MoneyType::gem, 5), 2);
    EXPECT_EQ(money.GetFinalValueBonus(MoneyType::gem, 3), 2);
    money.ChangeValueBonus(MoneyType::gem, -70);
    EXPECT_EQ(money.GetValueBonus(MoneyType::gem), 0);
    money.ChangeValueBonus(MoneyType::gem, 10);
    money.SetMoney(MoneyType::gem, -5);
    EXPECT_EQ(money.GetValueBonus(MoneyType::gem), 0);
    EXPECT_EQ(money.GetMoney(MoneyType::gem), 0);
}

TEST_F(MoneyServiceTest, SurvivesFileAndCloud) {
    money.AddMoney(MoneyType::gem, 7, false);
    money.ChangeValueBonus(MoneyType::gem, 15);
    auto saved = Single<PlayerSaveLoadService>()[MoneyCollection].GetSnapshot();
    for (RecordForm form : {RecordForm::Local, RecordForm::Cloud}) {
        auto read = ReadRecord<PlayerMoneyCollection>(WriteRecord(*saved, form), form);
        EXPECT_EQ(read.GetMoney(MoneyType::gem), 7);
        EXPECT_EQ(read.GetValueBonus(MoneyType::gem), 15);
        EXPECT_FALSE(read.HasMoney(MoneyType::gold));
    }
}

TEST_F(MoneyServiceTest, GemsCanPayForMissingGold) {
    for (auto [needed, cap, gems] : {std::tuple(12, -1, 3), {500, -1, 100}, {500, 10, 10}}) {
        GemExchangeData result;
        EXPECT_TRUE(money.GetGemExchange(MoneyType::gold, needed, cap, result));
        EXPECT_EQ(result.gemValue, gems);
    }
}

TEST(GemExchange, SellsPacksOrExactAmounts) {
    struct Case {
        int moneyTypeValue, gemValue, needed, cap;
        bool isSold;
        int gems, money;
    };
    for (const Case& row : {Case{1, 100, 3, -1, true, 300, 3}, Case{1000, 50, 30, -1, true, 1, 30},
                            Case{1000, 50, 10, -1, true, 1, 10}, Case{1000, 50, 2500, 10, true, 125, 2500},
                            Case{1000, 1, 2500, -1, true, 3, 3000}, Case{1000, 1, 2500, 2, true, 2, 3000},
                            Case{1000, 1, 1000, -1, true, 1, 1000}, Case{1000, 0, 1000, -1, false, 0, 0}}) {
        GemExchangeConfigData config{{{MoneyType::death_coin, row.moneyTypeValue, row.gemValue}}, {}};
        config.ConvertData();
        GemExchangeData result;
        EXPECT_EQ(config.GetGemExchange(MoneyType::death_coin, row.needed, row.cap, result), row.isSold);
        EXPECT_EQ(result.gemValue, row.gems);
        EXPECT_EQ(result.moneyValue, row.money);
        EXPECT_FALSE(config.GetGemExchange(MoneyType::gem, 1, -1, result));
    }
}

}
