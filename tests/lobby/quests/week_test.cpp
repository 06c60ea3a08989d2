#include "lobby/daily_reward/daily_reward_service.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "tests/lobby/quests/quest_fixture.h"

namespace {

using enum QuestResetType;

// A player who comes each day and takes all that waits for him.
class Week : public QuestTest {
public:
    Week()
        : QuestTest([] {
              RegisterDailyReward();
              RegisterSevenDaysCarnival();
          }) {
        Open();
    }

    void SpendDay() {
        for (BaseQuest* quest : quests.GetDailyQuests()) {
            quest->SetDoneQuest();
            quests.ClaimOneQuest(quest->QuestId());
        }
        for (QuestResetType period : {daily, weekly}) quests.ClaimAllRewards(period);
        calendar.ClaimReward();
    }
    void Celebrate() {
        int day = carnival.GetNumberOfOpenDay();
        for (BaseQuest* quest : carnival.GetQuestsByDay(day)) {
            quest->SetDoneQuest();
            carnival.ClaimQuestRewards(quest->QuestId());
        }
        carnival.ClaimFreePack(fmt::format("carnival_{}_free", day));
        for (const BigRewardItemConfig& prize : carnival.GetCurrentBigReward()) {
            carnival.ClaimBigReward(prize.rewardId);
        }
    }
    void PassDays(int days) {
        clock.Advance(days * 24 * 3600.0);
        Live(2);
    }
    static std::map<MoneyType, int> Purse() {
        std::map<MoneyType, int> purse;
        for (MoneyType money :
             {MoneyType::gem, MoneyType::death_coin, MoneyType::enhance_stone, MoneyType::exp_shard,
              MoneyType::silver_key, MoneyType::gold_key, MoneyType::special_key}) {
            purse[money] = Money(money);
        }
        return purse;
    }

    DailyRewardService& calendar = PlayerService::DailyRewardService();
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
};

TEST_F(Week, PaysWhatItsTablesSay) {
    std::map<MoneyType, int> before = Purse();
    for (int day = 1; day <= 7; ++day) {
        SpendDay();
        PassDays(1);
    }
    std::map<MoneyType, int> gained = Purse();
    for (auto& [money, amount] : gained) amount -= before[money];
    EXPECT_EQ(gained, (std::map<MoneyType, int>{{MoneyType::gem, 660},
                                                {MoneyType::death_coin, 700},
                                                {MoneyType::exp_shard, 57},
                                                {MoneyType::silver_key, 16},
                                                {MoneyType::gold_key, 5},
                                                {MoneyType::enhance_stone, 410},
                                                {MoneyType::special_key, 0}}));
}

TEST_F(Week, TheCarnivalAddsItsOwn) {
    int gems = Money(MoneyType::gem), keys = Money(MoneyType::silver_key);
    for (int day = 1; day <= 7; ++day) {
        Celebrate();
        PassDays(1);
    }
    EXPECT_EQ(Money(MoneyType::gem) - gems, 7 * 5 * 5 + 80 + 150);
    EXPECT_EQ(Money(MoneyType::silver_key) - keys, 7 + 3);
}

TEST_F(Week, WhoWasAwayFindsOneNewDay) {
    SpendDay();
    PassDays(17);
    EXPECT_EQ(calendar.GetDailyRewardState(2), RewardState::CAN_CLAIM);
    EXPECT_EQ(quests.GetScore(weekly), 0);
    EXPECT_FALSE(carnival.IsRunningEvent());
}

}
