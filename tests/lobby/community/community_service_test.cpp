#include "lobby/community/community_service.h"

#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "player/settings/setting_tables.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

namespace {

class CommunityServiceTest : public PlayerTest {
public:
    CommunityServiceTest() : PlayerTest({RegisterBadges, RegisterCampaign, RegisterCommunity}) { Start(); }
    static void SetAddress(const std::string& address) {
        const_cast<LinkConfigData&>(Single<Tables>().Load<LinkConfigData>()).community = address;
    }
    static int Gems() { return PlayerService::MoneyService().GetMoney(MoneyType::gem); }
    static bool HasBadge() { return NotificationService::GetShowNotification(NotificationType::MENU); }

    SeenWindows windows{{"modal_show_rewards"}};
    CommunityService& community = PlayerService::CommunityService();
};

TEST_F(CommunityServiceTest, PaysOnThreeDaysInAll) {
    SetAddress("https://example.org/community");
    EXPECT_FALSE(HasBadge()) << "no level is won yet";
    PlayerService::CampaignService().CheatLevelMaxCampaign(2);
    for (int day = 1; day <= 5; ++day) {
        int gems = Gems();
        EXPECT_EQ(HasBadge(), day <= 3);
        for (int tap = 0; tap < 2; ++tap) community.ClaimRewards();
        EXPECT_EQ(Gems() - gems, day <= 3 ? 25 : 0);
        EXPECT_FALSE(HasBadge());
        PassDays(1);
    }
}

TEST_F(CommunityServiceTest, NeedsAPage) {
    SetAddress("");
    PlayerService::CampaignService().CheatLevelMaxCampaign(2);
    EXPECT_FALSE(HasBadge());
    EXPECT_FALSE(Single<FeatureCalls>().CanClaimCommunityReward());
    int gems = Gems();
    Single<FeatureCalls>().ClaimCommunityReward();
    EXPECT_EQ(Gems(), gems);
}

}
