#include "battle/fighters/mode/battle_messages.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_messages.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/daily_reward/daily_reward_service.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "modes/bag/bag_messages.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/tower/manager_mode_tower.h"
#include "tests/lobby/quests/quest_fixture.h"
#include "words/shop_messages.h"

namespace {

// A player who comes every evening and takes all rewards. The player works for the quests of the day and for
// nothing else.
class WholeWeek : public QuestTest {
public:
    using Purse = std::map<MoneyType, int>;

    WholeWeek()
        : QuestTest([] {
              RegisterAfkReward();
              RegisterDailyReward();
              RegisterSevenDaysCarnival();
          }) {
        Open();
        PassHours(10);
    }
    void PassHours(int hours) {
        clock.Advance(hours * 3600.0);
        Live(2);
    }
    template <class Message>
    static void Hear(int times, const Message& message) {
        while (times-- > 0) WorldMessenger::Pub(message);
    }
    static void Work() {
        Hear(20, PassWaveCampaignMessage{});
        Hear(65, EnemyDieMessage{TypeEnemy::NORMAL});
        Hear(15, MergeItemMessage{});
        Hear(3, RerollItemMessage{});
        Hear(2, BuyShopCampaignMessage{3});
        Hear(2, ShopOpenChestMessage{ChestType::SILVER, 1});
        Hear(6, MoneyUseMessage{MoneyType::energy, 5});
        Hear(2, UpgradeGearMessage{});
        Hear(2, DungeonClearMessage{TypeDungeon::relic_dungeon, 3});
        Hear(2, WatchAdDailyQuestMessage{12});
        Hear(1, CharacterUpgradeMessage{4});
        Hear(1, ClearTowerMessage{1, 1});
        Hear(1, SummonPetMessage{15, 15});
    }
    void TakeAll() {
        idle.ClaimRewardTimeAfk();
        calendar.ClaimReward();
        for (const BaseQuest* quest : quests.GetDailyQuests()) quests.ClaimOneQuest(quest->QuestId());
        for (QuestResetType period : {QuestResetType::daily, QuestResetType::weekly}) {
            quests.ClaimAllRewards(period);
        }
        for (int day = 1; day <= carnival.GetNumberOfOpenDay(); ++day) {
            for (const BaseQuest* quest : carnival.GetQuestsByDay(day)) {
                carnival.ClaimQuestRewards(quest->QuestId());
            }
            for (const EventPackConfig& pack : carnival.GetEventPacksByDay(day)) {
                carnival.ClaimFreePack(pack.packId);
            }
        }
        for (const BigRewardItemConfig& prize : carnival.GetCurrentBigReward()) {
            carnival.ClaimBigReward(prize.rewardId);
        }
    }
    bool IsAnythingLeft() const {
        return idle.CanClaimReward() || calendar.CanClaim() || quests.IsHaveClaimableQuest() ||
               carnival.GetNotification();
    }
    static Purse Count() {
        Purse purse;
        for (const auto& [type, name] : EnumList<MoneyType>::items) purse[type] = Money(type);
        return purse;
    }

    AfkRewardService& idle = PlayerService::AfkRewardService();
    DailyRewardService& calendar = PlayerService::DailyRewardService();
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
};

TEST_F(WholeWeek, PaysExactlyTheExpectedSums) {
    Purse purse = Count();
    for (int day = 1; day <= 7; ++day) {
        Work();
        TakeAll();
        EXPECT_FALSE(IsAnythingLeft()) << "day " << day;
        if (day < 7) PassHours(24);
    }
    struct Earned {
        MoneyType money;
        int quests, week, calendar, carnival, idle;
    };
    using enum MoneyType;
    for (const Earned& sum : {
             Earned{gem, 7 * 50, 100, 50 + 80 + 80, 7 * 5 * 5 + 80 + 150, 7 * 4},
             {death_coin, 7 * 100, 0, 0, 0, 7 * 153},
             {enhance_stone, 7 * 30, 100, 100, 0, 7 * 16},
             {exp_shard, 7 * 6, 0, 15, 0, 7 * 2},
             {silver_key, 7 * 2, 0, 2, 7 + 3, 0},
             {gold_key, 0, 1 + 2, 1 + 1, 2, 0},
             {special_key, 0, 0, 0, 3, 0},
             {pet_food, 0, 0, 0, 0, 7 * 40},
         }) {
        purse[sum.money] += sum.quests + sum.week + sum.calendar + sum.carnival + sum.idle;
        if (sum.money == gem) EXPECT_EQ(sum.quests + sum.week + sum.calendar, 660);
    }
    for (const auto& [money, amount] : Count()) EXPECT_EQ(amount, purse[money]) << ToText(money);

    PassHours(17 * 24);
    EXPECT_FALSE(carnival.IsRunningEvent());
    EXPECT_EQ(calendar.GetDailyRewardState(1), RewardState::CAN_CLAIM) << "one step, and from the start";
    EXPECT_EQ(calendar.GetDailyRewardState(2), RewardState::NOT_AVAILABLE);
    EXPECT_EQ(quests.GetScore(QuestResetType::weekly), 0);
    EXPECT_EQ(quests.BonusRewardState(QuestResetType::weekly, 150), RewardState::NOT_AVAILABLE);
    purse = Count();
    TakeAll();
    EXPECT_EQ(Money(silver_key) - purse[silver_key], 2);
    EXPECT_EQ(Money(gem) - purse[gem], 4) << "the idle reward up to its maximum";
}

}
