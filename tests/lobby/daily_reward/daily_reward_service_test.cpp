#include "lobby/daily_reward/daily_reward_service.h"

#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "tests/player/player_fixture.h"

namespace {

class DailyRewardServiceTest : public PlayerTest {
public:
    DailyRewardServiceTest() : PlayerTest({RegisterBadges, RegisterCampaign, RegisterDailyReward}) {
        Start();
        PlayerService::CampaignService().CheatLevelMaxCampaign(3);
    }
    int Today() const {
        for (const DailyRewardCsv& day : calendar.GetDailyRewardData()) {
            if (calendar.GetDailyRewardState(day.day) == RewardState::CAN_CLAIM) return day.day;
        }
        return 0;
    }
    static int Gems() { return PlayerService::MoneyService().GetMoney(MoneyType::gem); }
    static bool HasBadge() { return NotificationService::GetShowNotification(NotificationType::MENU); }

    DailyRewardService& calendar = PlayerService::DailyRewardService();
};

TEST_F(DailyRewardServiceTest, EachDayPaysOnceAndTheWeekRepeats) {
    int gems = Gems();
    for (int day = 1; day <= 7; ++day) {
        EXPECT_EQ(Today(), day);
        EXPECT_TRUE(HasBadge());
        EXPECT_EQ(calendar.ClaimReward().size(), day == 7 ? 2 : 1);
        EXPECT_TRUE(calendar.ClaimReward().empty());
        EXPECT_EQ(Today(), 0);
        EXPECT_FALSE(HasBadge());
        PassDays(1);
    }
    EXPECT_EQ(Gems(), gems + 50 + 80 + 80);
    EXPECT_EQ(Today(), 1);
}

TEST_F(DailyRewardServiceTest, AMissedDayLosesNothing) {
    PassDays(3);
    EXPECT_EQ(Today(), 1);
    calendar.ClaimReward();
    PassDays(17);
    EXPECT_EQ(Today(), 2) << "one step, however long the player was away";
    calendar.ClaimReward();
    calendar.UpdatePlayerCollection();  // reads the save again
    EXPECT_EQ(Today(), 0);
    EXPECT_EQ(calendar.GetDailyRewardState(2), RewardState::CLAIMED);
    EXPECT_EQ(calendar.GetDailyRewardState(3), RewardState::NOT_AVAILABLE);
}

TEST_F(DailyRewardServiceTest, HasNoBadgeBeforeItOpens) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(1);
    EXPECT_TRUE(calendar.CanClaim());
    EXPECT_FALSE(HasBadge());
}

}
