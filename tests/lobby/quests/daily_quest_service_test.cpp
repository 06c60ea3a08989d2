#include "lobby/quests/daily_quest_service.h"

#include "battle/fighters/mode/battle_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/lobby/quests/quest_fixture.h"

namespace {

using enum QuestResetType;

class DailyQuests : public QuestTest {
public:
    static constexpr int ENEMIES = 3;  // id of the quest to defeat enemies

    void Finish(int questId) { quests.GetQuest(questId)->SetDoneQuest(); }
    void ClaimAllQuests() {
        for (const BaseQuest* quest : quests.GetDailyQuests()) quests.ClaimOneQuest(quest->QuestId());
    }
    bool HasBadge() const { return quests.IsHaveClaimableQuest(); }
};

TEST_F(DailyQuests, FinishedQuestsFillTheScoreThatOpensChests) {
    EXPECT_TRUE(quests.GetDailyQuests().empty()) << "not open yet";
    Open();
    EXPECT_FALSE(quests.GetDailyQuests().empty());
    for (int enemy = 0; enemy < 64; ++enemy) WorldMessenger::Pub(EnemyDieMessage{TypeEnemy::NORMAL});
    EXPECT_EQ(quests.GetQuest(ENEMIES)->QuestProgress(), 64);
    EXPECT_EQ(quests.ClaimOneQuest(ENEMIES).LogicCode, LogicCode::DAILY_QUEST_NOT_CLAIMABLE);
    WorldMessenger::Pub(EnemyDieMessage{TypeEnemy::BOSS});
    EXPECT_EQ(quests.ClaimOneQuest(ENEMIES).LogicCode, LogicCode::SUCCESS);
    EXPECT_EQ(quests.ClaimOneQuest(ENEMIES).LogicCode, LogicCode::DAILY_QUEST_NOT_CLAIMABLE)
        << "a double tap";
    EXPECT_EQ(quests.GetScore(daily), 10);

    Finish(2);
    quests.ClaimOneQuest(2);
    int coins = Money(MoneyType::death_coin);
    EXPECT_TRUE(HasBadge());
    for (int tap = 0; tap < 2; ++tap) quests.ClaimBonusReward(daily, 20);
    EXPECT_TRUE(quests.ClaimBonusReward(daily, 40).empty()) << "not reached";
    EXPECT_EQ(Money(MoneyType::death_coin) - coins, 100);
}

TEST_F(DailyQuests, AllQuestsOfADayOpenAllChestsOfTheDay) {
    Open();
    for (const BaseQuest* quest : quests.GetDailyQuests()) Finish(quest->QuestId());
    ClaimAllQuests();
    EXPECT_GE(quests.GetScore(daily), quests.GetTotalScore(daily));
    EXPECT_EQ(quests.ClaimAllRewards(daily).size(), 5u);
    EXPECT_TRUE(quests.ClaimAllRewards(daily).empty());
    EXPECT_FALSE(HasBadge());
}

TEST_F(DailyQuests, MidnightRenewsTheDayButNotTheWeek) {
    Open();
    Finish(ENEMIES);
    quests.AddScore(160);
    PassDays(1);
    EXPECT_EQ(quests.GetQuest(ENEMIES)->QuestState(), QuestState::doing);
    EXPECT_EQ(quests.GetScore(daily), 0);
    EXPECT_EQ(quests.GetScore(weekly), 160);
    EXPECT_EQ(quests.ClaimAllRewards(weekly).size(), 1u);
    PassDays(5);
    EXPECT_EQ(quests.BonusRewardState(weekly, 150), RewardState::CLAIMED);
    PassDays(1);
    EXPECT_EQ(quests.GetScore(weekly), 0) << "seven days are over";

    quests.AddScore(160);
    PassDays(17);  // the player stays away
    EXPECT_EQ(quests.BonusRewardState(weekly, 150), RewardState::NOT_AVAILABLE);
    quests.AddScore(160);
    PassDays(6);
    EXPECT_EQ(quests.BonusRewardState(weekly, 150), RewardState::CAN_CLAIM);
}

TEST_F(DailyQuests, AWrongClockDoesNotCloseTheWeekForLong) {
    Open();
    PassDays(100);
    PassDays(-100);
    quests.AddScore(160);
    int days = 0;
    while (quests.GetScore(weekly) > 0 && days < 20) {
        PassDays(1);
        ++days;
    }
    EXPECT_LE(days, 8);
}

TEST_F(DailyQuests, AChestOfTheWeekPaysOnceAlsoWithAWrongClock) {
    Open();
    quests.AddScore(160);
    for (int ahead : {1, 100}) {
        PassDays(ahead);
        quests.ClaimAllRewards(weekly);
        PassDays(-ahead);
        EXPECT_TRUE(quests.ClaimAllRewards(weekly).empty()) << ahead;
    }
}

TEST_F(DailyQuests, ProgressIsSavedWithTheFrameAndCountsOnce) {
    Open();
    WorldMessenger::Pub(UnlockNewFeatureMessage{FeatureType::quest});  // the message comes again
    WorldMessenger::Pub(EnemyDieMessage{TypeEnemy::NORMAL});
    PassFrame();
    PassFrame();
    for (int reload = 0; reload < 2; ++reload) quests.UpdatePlayerCollection();  // reads the save again
    EXPECT_EQ(quests.GetQuest(ENEMIES)->QuestProgress(), 1);
    WorldMessenger::Pub(EnemyDieMessage{TypeEnemy::NORMAL});
    EXPECT_EQ(quests.GetQuest(ENEMIES)->QuestProgress(), 2);
}

TEST_F(DailyQuests, ASaveWithoutQuestsCountsAfterTheirUnlock) {
    Open();
    PlayerService::CampaignService().CheatLevelMaxCampaign(1);
    PlayerService::ReloadData();
    EXPECT_FALSE(quests.GetQuest(ENEMIES));
    Open();
    ASSERT_TRUE(quests.GetQuest(ENEMIES));
    WorldMessenger::Pub(EnemyDieMessage{TypeEnemy::NORMAL});
    EXPECT_EQ(quests.GetQuest(ENEMIES)->QuestProgress(), 1);
}

TEST_F(DailyQuests, QuestsThatCanBeClaimedComeFirst) {
    Open();
    Finish(3);
    quests.ClaimOneQuest(3);
    Finish(5);
    Finish(2);
    std::vector<int> order;
    for (const BaseQuest* quest : quests.GetDailyQuests()) order.push_back(quest->QuestId());
    constexpr int finished = 3;
    EXPECT_THAT(std::vector(order.begin(), order.begin() + finished), testing::ElementsAre(1, 2, 5))
        << "1 is the quest to log in";
    EXPECT_TRUE(std::is_sorted(order.begin() + finished, order.end() - 1)) << "open ones keep their order";
    EXPECT_EQ(order.back(), 3) << "the claimed one";
}

}
