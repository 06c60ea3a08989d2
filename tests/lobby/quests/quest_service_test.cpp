#include "lobby/quests/quest_service.h"

#include "tests/lobby/quests/quest_fixture.h"

namespace {

class WeeklyQuests : public QuestTest {
public:
    WeeklyQuests() { clock.Hold(DateTime::FromDate(2026, 3, 8, 10)); }  // a Sunday

    QuestService& hub = PlayerService::QuestService();
};

TEST_F(WeeklyQuests, DoNothingUntilTheyAreStarted) {
    EXPECT_FALSE(hub.GetNotification());
    EXPECT_FALSE(hub.GetNotificationWeekly());
    EXPECT_TRUE(hub.ClaimRewardBonus(0).empty());
    EXPECT_EQ(hub.GetBonusProgress(), 0);
}

TEST_F(WeeklyQuests, AreDrawnEachMonday) {
    hub.Initialize();
    WeeklyQuestService& week = *hub.WeeklyQuests();
    EXPECT_TRUE(week.GetWeeklyQuests().empty()) << "not open yet";
    Open();
    EXPECT_EQ(week.GetWeeklyQuests().size(), 5u);
    week.GetWeeklyQuests().front()->SetDoneQuest();
    EXPECT_TRUE(hub.GetNotificationWeekly());
    week.RandomQuestNew(100);
    EXPECT_EQ(week.GetWeeklyQuests().size(), 7u) << "all that there are";
    EXPECT_EQ(week.GetNumberQuestDone(), 1);
    PassDays(1);
    EXPECT_EQ(week.GetWeeklyQuests().size(), 5u);
    EXPECT_EQ(week.GetNumberQuestDone(), 0);
}

TEST_F(WeeklyQuests, PayOnceForTheNumberOfFinishedQuests) {
    hub.Initialize();
    hub.AddQuestDone(1);
    int gems = Money(MoneyType::gem);
    for (int tap = 0; tap < 2; ++tap) {
        for (int bonus : {0, 1, 2}) hub.ClaimRewardBonus(bonus);
    }
    EXPECT_EQ(Money(MoneyType::gem) - gems, 10);
    hub.AddQuestDone(1);
    EXPECT_FLOAT_EQ(hub.GetBonusProgress(), 0.5f) << "between one and three";
}

}
