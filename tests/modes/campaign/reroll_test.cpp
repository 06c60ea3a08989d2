#include "economy/money/money_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"

namespace {

class Reroll : public PlayedStage {
public:
    Reroll() {
        // Not the first level, where a script chooses the items.
        PlayerService::CampaignService().CheatLevelMaxCampaign(2);
        PlayerService::CampaignService().SetCurrentLevel(2);
        PlayUntilPacking();
        game.Pass(1);
    }
    static std::vector<InventoryItem*> Waiting() { return Bag().GetWeaponUnused(); }
    static int Gold() { return PlayerService::MoneyService().GetMoney(MoneyType::gold); }
};

TEST_F(Reroll, CostsMoreGoldEachTimeAndIsSavedWithItsPrice) {
    CampaignService& campaign = PlayerService::CampaignService();
    int rerolls = 0;
    ISubscription counting = WorldMessenger::Sub<RerollItemMessage>([&] { ++rerolls; });
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 45);
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_gold"));
    EXPECT_EQ(Gold(), 30);
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_gold"));
    EXPECT_EQ(Gold(), 30) << "the player has not seen the new ones yet";
    game.Pass(0.3);
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_gold"));
    game.Pass(0.3);
    EXPECT_EQ(Gold(), 5);
    EXPECT_EQ(campaign.Run().numberCoin, 5);
    EXPECT_EQ(campaign.GetGoldReroll(), 35);
    EXPECT_EQ(campaign.Run().weaponsInWaitOldToFirestore.size(), Waiting().size());
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_gold"));  // shows that gold is missing
    EXPECT_EQ(rerolls, 2);
    EXPECT_EQ(Gold(), 5);
}

TEST_F(Reroll, OneVideoBeforeEachFightBringsALuckyItem) {
    WatchedVideos videos(false);
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_video"));
    game.Pass(1);
    EXPECT_EQ(videos.count, 1);
    EXPECT_TRUE(PlayerService::CampaignService().CanRerollAds());
    videos.isWatched = true;
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_video"));
    game.Pass(1);
    EXPECT_TRUE(std::ranges::any_of(Waiting(), [](const InventoryItem* item) { return item->level == 1; }));
    EXPECT_FALSE(PlayerService::CampaignService().CanRerollAds());
    InventoryItem* first = Waiting().front();
    game.Tap("screen_campaign/reroll_video");
    game.Pass(1);
    EXPECT_EQ(Waiting().front(), first);
}

TEST_F(Reroll, AnExtraItemIsATwinAtMostOneLevelUp) {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.currentPlayer->CharacterStatsBridge->AllStats().ReplaceStat(StatType::extra_item_chance, 1);
    InventoryItem& own = *Bag().WeaponsInBag().front();
    for (int level : {0, 1, 2}) {
        own.SetLevelItem(level);
        ShortDataWeapon extra = campaign.GetWeaponSpawnInWave(false).back();
        EXPECT_TRUE(extra.isExtra);
        EXPECT_EQ(extra.id, own.ID());
        EXPECT_EQ(extra.level, std::min(level, 1));
    }
}

// Money that the player earns after the question is not spent.
TEST_F(Reroll, GemsPayForMissingGold) {
    CampaignService& campaign = PlayerService::CampaignService();
    MoneyService& money = PlayerService::MoneyService();
    int bought = 0, gems = money.GetMoney(MoneyType::gem);
    money.SetMoney(MoneyType::gold, 10);
    campaign.ShowNotEnoughResource(MoneyType::gold, 5, {}, 10);
    money.AddMoney(MoneyType::gold, 7, true);
    campaign.OnConfirmUseGem(gems + 1, [&] { ++bought; }, true);
    EXPECT_EQ(bought, 0);
    EXPECT_EQ(Gold(), 17);
    money.AddMoney(MoneyType::gem, 3, true);
    campaign.OnConfirmUseGem(3, [&] { ++bought; }, true);
    EXPECT_EQ(bought, 1);
    EXPECT_EQ(Gold(), 7);
    EXPECT_EQ(money.GetMoney(MoneyType::gem), gems);
}

}
