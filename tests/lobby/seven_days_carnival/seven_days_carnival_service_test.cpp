#include "lobby/seven_days_carnival/seven_days_carnival_service.h"

#include "core/time/time_sync_service.h"
#include "economy/store/iap_service.h"
#include "platform/store.h"
#include "tests/lobby/quests/quest_fixture.h"

namespace {

class Carnival : public QuestTest {
public:
    Carnival() : QuestTest(RegisterSevenDaysCarnival) {
        Single<Store>().ask = nullptr;  // payments succeed at once
        Single<IAPService>().Initialize();
        PassFrame();
    }
    void Finish(int questId) { carnival.GetQuest(questId)->SetDoneQuest(); }

    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
};

TEST_F(Carnival, QuestsOfAnOpenDayPayPointsAndPointsWinPrizes) {
    EXPECT_FALSE(carnival.IsRunningEvent());
    Open();
    ASSERT_TRUE(carnival.IsRunningEvent());
    for (int quest : {101, 102, 103, 104, 105, 201}) Finish(quest);
    int gems = Money(MoneyType::gem);
    for (int tap = 0; tap < 2; ++tap) {
        for (int quest : {101, 102, 103, 104, 105, 201}) carnival.ClaimQuestRewards(quest);
    }
    EXPECT_EQ(Money(MoneyType::gem) - gems, 5 * 5) << "the second day is closed";
    EXPECT_EQ(carnival.GetCurrentActivityPoint(), 50);
    EXPECT_TRUE(carnival.ClaimBigReward(1).empty());
    EXPECT_TRUE(carnival.GetNotification()) << "the first gift";
    carnival.ClaimFreePack("carnival_1_free");
    EXPECT_FALSE(carnival.GetNotification());

    PassDays(1);
    EXPECT_EQ(carnival.GetNumberOfOpenDay(), 2);
    EXPECT_EQ(carnival.ClaimQuestRewards(201).size(), 2u);
    int keys = Money(MoneyType::silver_key);
    for (int tap = 0; tap < 2; ++tap) carnival.ClaimBigReward(1);
    EXPECT_EQ(Money(MoneyType::silver_key) - keys, 3);

    carnival.UpdatePlayerCollection();  // reads the save again
    EXPECT_EQ(carnival.GetCurrentActivityPoint(), 60);
    EXPECT_TRUE(carnival.ClaimBigReward(1).empty());
    EXPECT_EQ(carnival.GetQuest(201)->QuestState(), QuestState::done);
}

TEST_F(Carnival, AllQuestsTogetherWinEveryPrize) {
    Open();
    PassDays(6);
    for (int day = 1; day <= 7; ++day) {
        for (const BaseQuest* quest : carnival.GetQuestsByDay(day)) {
            Finish(quest->QuestId());
            carnival.ClaimQuestRewards(quest->QuestId());
        }
        EXPECT_EQ(carnival.GetEventPacksByDay(day).size(), 3u);
    }
    for (const BigRewardItemConfig& prize : carnival.GetCurrentBigReward()) {
        EXPECT_FALSE(carnival.ClaimBigReward(prize.rewardId).empty()) << prize.rewardId;
    }
}

TEST_F(Carnival, ItEndsOnceAndUnclaimedRewardsAreLost) {
    Open();
    Finish(101);
    PassDays(17);
    EXPECT_FALSE(carnival.IsRunningEvent());
    EXPECT_TRUE(carnival.ClaimQuestRewards(101).empty());
    EXPECT_TRUE(carnival.ClaimFreePack("carnival_1_free").empty());
    EXPECT_FALSE(carnival.GetNotification());
    Open();
    EXPECT_FALSE(carnival.IsRunningEvent());
}

// Each event has its own quests and its own last prize.
TEST_F(Carnival, FurtherEventsFollowAtHigherLevels) {
    Open();
    PassDays(8);
    EXPECT_FALSE(carnival.IsRunningEvent());
    PlayerService::CampaignService().CheatLevelMaxCampaign(60);
    std::set<std::pair<ResourceType, int>> lastPrizes;
    for (int event : {2, 3, 4}) {
        ASSERT_EQ(carnival.ActiveEvent(), event);
        EXPECT_EQ(carnival.GetCurrentActivityPoint(), 0);
        PassDays(6);
        for (int day = 1; day <= 7; ++day) {
            for (const BaseQuest* quest : carnival.GetQuestsByDay(day)) {
                if (quest->QuestData().questType == QuestType::in_app_purchase) continue;
                Finish(quest->QuestId());
                EXPECT_FALSE(carnival.ClaimQuestRewards(quest->QuestId()).empty());
            }
            for (const EventPackConfig& gift : carnival.GetEventPacksByDay(day)) {
                EXPECT_FALSE(carnival.ClaimFreePack(gift.packId).empty()) << gift.packId;
            }
        }
        for (const BigRewardItemConfig& prize : carnival.GetCurrentBigReward()) {
            std::vector<ResourceItem> won = carnival.ClaimBigReward(prize.rewardId);
            ASSERT_EQ(won.size(), 1u) << prize.rewardId;
            if (prize.activityPointRequired == 300) lastPrizes.emplace(won[0].ResourceType, won[0].Id);
        }
        EXPECT_FALSE(carnival.GetNotification());
        PassDays(2);
    }
    EXPECT_EQ(lastPrizes.size(), 3u);
    EXPECT_FALSE(carnival.IsRunningEvent());
}

TEST_F(Carnival, ASlowClockBringsTheLastOneBackOnlyForAMoment) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(60);
    PassDays(8);
    ASSERT_EQ(carnival.ActiveEvent(), 2);
    carnival.AddActivityPoint(140);
    PassDays(-3);
    EXPECT_EQ(carnival.ActiveEvent(), 1);
    PassDays(3);
    EXPECT_EQ(carnival.ActiveEvent(), 2);
    EXPECT_EQ(carnival.GetCurrentActivityPoint(), 140);
    PassDays(8);
    EXPECT_EQ(carnival.ActiveEvent(), 3);
}

TEST_F(Carnival, TheNextOnePaysOnceAlsoWhenAFastClockHasBegunIt) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(60);
    PassDays(20);
    ASSERT_EQ(carnival.ActiveEvent(), 2);
    carnival.AddActivityPoint(140);
    EXPECT_FALSE(carnival.ClaimBigReward(1).empty());
    PassDays(-19);
    EXPECT_EQ(carnival.ActiveEvent(), 1);
    PassDays(8);
    EXPECT_EQ(carnival.ActiveEvent(), 2);
    EXPECT_EQ(carnival.GetCurrentActivityPoint(), 140);
    EXPECT_EQ(carnival.GetNumberOfOpenDay(), 1);
    EXPECT_TRUE(carnival.ClaimBigReward(1).empty());
}

TEST_F(Carnival, AClockThatIsBeingCorrectedDoesNotEndIt) {
    Open();
    Single<TimeSyncService>().CanUpdateTime = false;
    PassDays(10);
    EXPECT_TRUE(carnival.IsRunningEvent());
    clock.Advance(-10 * 24 * 3600.0);
    Single<TimeSyncService>().CanUpdateTime = true;
    Live(2);
    EXPECT_TRUE(carnival.IsRunningEvent());
    PassDays(1);
    EXPECT_EQ(carnival.GetNumberOfOpenDay(), 2);
}

TEST_F(Carnival, APackIsSoldOnceAndAPaidOneIsAlwaysGranted) {
    Open();
    int gems = Money(MoneyType::gem);
    Buy("carnival_2_1");
    EXPECT_EQ(Money(MoneyType::gem), gems) << "tomorrow";
    for (int tap = 0; tap < 2; ++tap) Buy("carnival_1_1");
    EXPECT_EQ(Money(MoneyType::gem) - gems, 150);
    PassDays(9);
    EXPECT_FALSE(Single<IAPService>().CanBuy("carnival_1_2"));
    EXPECT_TRUE(carnival.ClaimPackRewards("carnival_1_2")) << "paid before the end";
    EXPECT_EQ(Money(MoneyType::gem) - gems, 150 + 400);
}

}
