#include "lobby/funding/funding_service.h"

#include "economy/store/iap_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "platform/store.h"
#include "tests/player/player_fixture.h"

namespace {

using enum FundingType;

class FundingServiceTest : public PlayerTest {
public:
    FundingServiceTest() : PlayerTest({RegisterCampaign, RegisterDungeon, RegisterStore, RegisterFunding}) {
        Single<Store>().ask = nullptr;  // payments succeed at once
        Start();
        Single<IAPService>().Initialize();
        PassFrame();
    }
    static void Pass(FundingType fund, int level) {
        if (fund == campaign) return PlayerService::CampaignService().CheatLevelMaxCampaign(level + 1);
        PlayerService::DungeonService().CheatLevelDungeon(
            fund == relic ? TypeDungeon::relic_dungeon : TypeDungeon::trait_dungeon, level + 1);
    }

    FundingService& funds = PlayerService::FundingService();
};

TEST_F(FundingServiceTest, EachLevelPaysOneFreeAndOnePaidReward) {
    int coins = Money(MoneyType::death_coin), gems = Money(MoneyType::gem);
    EXPECT_TRUE(funds.ClaimReward(campaign, 5, false).empty()) << "not reached";
    Pass(campaign, 12);
    EXPECT_TRUE(funds.CanClaimFunding());
    for (int tap = 0; tap < 2; ++tap) {
        for (int level : {5, 7, 10, 15}) {
            funds.ClaimReward(campaign, level, false);
            funds.ClaimReward(campaign, level, true);
        }
    }
    EXPECT_EQ(Money(MoneyType::death_coin) - coins, 125 + 150);
    EXPECT_EQ(Money(MoneyType::gem), gems) << "not bought";
    EXPECT_FALSE(funds.CanClaimFunding());

    Buy("fund_campaign");
    EXPECT_TRUE(funds.CanClaim(campaign)) << "earlier levels pay, too";
    EXPECT_FALSE(Single<IAPService>().CanBuy("fund_campaign"));
    for (int tap = 0; tap < 2; ++tap) {
        for (int level : {5, 10, 15}) funds.ClaimReward(campaign, level, true);
    }
    EXPECT_EQ(Money(MoneyType::gem) - gems, 200);

    funds.UpdatePlayerCollection();  // reads the save again
    EXPECT_TRUE(funds.IsPackPurchased(campaign));
    EXPECT_FALSE(funds.CanClaim(campaign));
}

TEST_F(FundingServiceTest, TheWindowScrollsToTheFirstClaimableReward) {
    EXPECT_EQ(funds.GetClaimableRewardId(campaign), 5);
    for (FundingType fund : {campaign, relic}) {
        Pass(fund, 10);
        funds.PurchasePack(fund);
        for (int level : {1, 5}) {
            for (bool isPaid : {false, true}) funds.ClaimReward(fund, level, isPaid);
        }
        EXPECT_EQ(funds.GetClaimableRewardId(fund), 10);
        for (bool isPaid : {false, true}) funds.ClaimReward(fund, 10, isPaid);
    }
    EXPECT_EQ(funds.GetClaimableRewardId(campaign), 15);
    EXPECT_EQ(funds.GetClaimableRewardId(relic), 10);
}

TEST_F(FundingServiceTest, AFundWithoutFurtherRewardsIsNoLongerOffered) {
    for (FundingType fund : FundingService::FUNDS) {
        EXPECT_FALSE(funds.IsAllFundingClaim());
        Pass(fund, 100);
        funds.PurchasePack(fund);
        for (const FundingConfigCsv& row : funds.GetConfig(fund).fundingConfig) {
            EXPECT_FALSE(funds.IsFundingClaimAll(fund));
            for (bool isPaid : {false, true}) funds.ClaimReward(fund, row.campaignLevel, isPaid);
        }
        EXPECT_EQ(funds.GetClaimableRewardId(fund), fund == campaign ? 0 : 100);
    }
    EXPECT_TRUE(funds.IsAllFundingClaim());
    EXPECT_FALSE(funds.CanClaimFunding());
}

}
