#include "battle/fighters/actor/dame_text.h"
#include "modes/campaign/campaign_messages.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

CampaignService& Campaign() { return StageRobot::Campaign(); }
int Gold() { return PlayerService::MoneyService().GetMoney(MoneyType::gold); }
float Stat(StatType stat) { return Campaign().currentPlayer->CharacterStatsBridge->GetStat(stat); }
ModalShopCampaign& Stall() { return *StageRobot::Screen().uiShopCampaign; }

// Plays until the merchant before the fourth wave, with this much gold.
void GoToMerchant(PlayedGame& game, int gold) {
    StageRobot robot(game);
    robot.Begin(3, 1);
    for (int wave = 1; wave <= 3; ++wave) {
        ASSERT_TRUE(robot.PassUntilPacking());
        ManagerModeBase::instance()->CheatWinWave();
    }
    ASSERT_TRUE(game.PassUntil(StageRobot::IsAtShop));
    PlayerService::MoneyService().SetMoney(MoneyType::gold, gold);
    game.Pass(1);
}

class Merchant : public PlayedStage {};

TEST_F(Merchant, SellsEachCardOnceAndLetsTheHeroWalkOnOnce) {
    GoToMerchant(game, 500);
    std::vector<int> bought;
    ISubscription buying = WorldMessenger::Sub<BuyShopCampaignMessage>(
        [&](const BuyShopCampaignMessage& message) { bought.push_back(message.idShop); });
    int walks = 0;
    ISubscription leaving = WorldMessenger::Sub<ExitShopMessage>([&] { ++walks; });
    const ShopCampaignData offer = Campaign().ShopOffer().front();
    int price = ShopCampaignService::GetCostToBuyItem(offer.ShopId);
    ASSERT_TRUE(game.Tap("screen_campaign/card_1/buy"));
    Stall().shopCampaignsUI[0]->btnBuy->onClick.Raise();  // the second of two quick taps
    EXPECT_EQ(bought, std::vector{offer.ShopId});
    EXPECT_EQ(Gold(), 500 - price);
    EXPECT_EQ(Campaign().Run().numberCoin, 500 - price);
    game.Pass(1);
    EXPECT_TRUE(IsShown("screen_campaign/card_1/done"));
    ASSERT_TRUE(game.Tap("screen_campaign/continue"));
    Stall().btnContinue->onClick.Raise();
    EXPECT_EQ(walks, 1);
    ASSERT_TRUE(game.PassUntil(StageRobot::CanPack));
    EXPECT_EQ(Campaign().CurrentWave(), 4);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Merchant, ShowsTheGainsOfQuickPurchasesOneByOne) {
    GoToMerchant(game, 500);
    ASSERT_TRUE(game.Tap("screen_campaign/card_1/buy"));
    game.Pass(0.3);
    ASSERT_TRUE(game.Tap("screen_campaign/card_2/buy"));
    auto texts = [] { return ManagerModeBase::instance()->GetObject().FindAll<DameText>().size(); };
    ASSERT_TRUE(game.PassUntil([&] { return texts() == 2; }));
    game.Pass(0.15);
    EXPECT_EQ(texts(), 1);
}

TEST_F(Merchant, WelcomesWithSomethingCheapOnce) {
    GoToMerchant(game, 30);
    auto cheapest = [] {
        int price = 1000;
        for (const ShopCampaignData& offer : Campaign().ShopOffer()) {
            price = std::min(price, ShopCampaignService::GetCostToBuyItem(offer.ShopId));
        }
        return price;
    };
    for (int draw = 0; draw < 20; ++draw) {
        Campaign().DrawShopOffer();
        EXPECT_LE(cheapest(), 25);
    }
    for (int wave = 4; wave <= 6; ++wave) Campaign().OnAllEnemyDead(false);
    Campaign().DrawShopOffer();
    EXPECT_GT(cheapest(), 25);
}

TEST_F(Merchant, TakesGemsForAnotherOfferAndAVideoOnce) {
    GoToMerchant(game, 0);
    WatchedVideos videos;
    MoneyService& money = PlayerService::MoneyService();
    money.SetMoney(MoneyType::gem, 15);
    ASSERT_TRUE(game.Tap("screen_campaign/shop/reroll_gem"));
    Stall().btnReroll->Click({});
    EXPECT_EQ(money.GetMoney(MoneyType::gem), 5);
    game.Pass(1);
    ASSERT_TRUE(game.Tap("screen_campaign/shop/reroll_video"));
    game.Pass(1);
    EXPECT_EQ(videos.count, 1);
    EXPECT_EQ(money.GetMoney(MoneyType::gem), 5);
    EXPECT_FALSE(Stall().btnRerollFree->IsInteractable());
    // With too few gems, the offer stays and the player is told why.
    std::vector<ShopCampaignData> offer = Campaign().ShopOffer();
    ASSERT_TRUE(game.Tap("screen_campaign/shop/reroll_gem"));
    EXPECT_EQ(Campaign().ShopOffer().size(), offer.size());
    EXPECT_EQ(money.GetMoney(MoneyType::gem), 5);
    Campaign().PushTracking(BattleResult::exit, 0, 0, 0);
    EXPECT_THAT(
        ReadFile(folder.path + "/analytics.txt"),
        testing::HasSubstr(R"("gem_spend_reroll":"0","gem_spend_skill":"0","gem_spend_reroll_weapon":"10")"));
}

TEST_F(Merchant, SellsNothingWithoutEnoughGold) {
    GoToMerchant(game, 5);
    EXPECT_TRUE(IsShown("screen_campaign/card_1/missing"));
    PlayerService::MoneyService().AddMoney(MoneyType::gold, 500, true);
    game.Pass(0.1);
    EXPECT_FALSE(IsShown("screen_campaign/card_1/missing"));
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 49);
    Campaign().CheckBuyShopItem(1, 1, {});
    game.Pass(1);
    EXPECT_EQ(Campaign().GetLevelShopItem(1), 0);
    EXPECT_EQ(Gold(), 49);
}

// The merchant offers only items that have an effect.
TEST_F(Merchant, OffersOnlyItemsThatHaveAnEffect) {
    GoToMerchant(game, 5000);
    auto isOffered = [](int id) {
        std::vector<ShopCampaignData> all = ShopCampaignService::GetListCanUpgrade();
        return std::ranges::count(all, id, &ShopCampaignData::ShopId) > 0;
    };
    constexpr int bandage = 3, attack = 1, thickPoison = 9, venom = 10;
    EXPECT_FALSE(isOffered(thickPoison));
    Campaign().UnlockItem(venom);
    EXPECT_TRUE(isOffered(thickPoison));
    EXPECT_FALSE(isOffered(bandage));
    Campaign().currentPlayer->CharacterStatsBridge->ChangePercentHealth(0.4f);
    EXPECT_TRUE(isOffered(bandage));
    Campaign().CheckBuyShopItem(bandage, 1, {});
    EXPECT_FLOAT_EQ(Campaign().currentPlayer->CharacterStatsBridge->GetCurrentHealthPercent(), 0.9f);
    for (int level = 1; level <= 4; ++level) Campaign().CheckBuyShopItem(attack, level, {});
    EXPECT_EQ(Campaign().GetLevelShopItem(attack), 3);
    EXPECT_FALSE(isOffered(attack));
    Single<Random>().Seed(1);
    for (int draw = 0; draw < 50; ++draw) {
        int all = 0;
        std::vector<ShopCampaignData> offer = ShopCampaignService::GetRandomListShop(all);
        EXPECT_EQ(offer.size(), 3);
        EXPECT_EQ(std::ranges::count_if(offer,
                                        [](const ShopCampaignData& data) {
                                            return ShopCampaignService::GetRarity(data.ShopId) ==
                                                   RarityEnum::COMMON;
                                        }),
                  2);
    }
    // Prices round half to even: 37.5 becomes 38, and 22.5 becomes 22.
    Campaign().currentPlayer->CharacterBuffSpecialStatsBridge->bonuses.DiscountShopCampaign = 0.25f;
    EXPECT_EQ(ShopCampaignService::GetCostToBuyItem(attack), 38);
    EXPECT_EQ(ShopCampaignService::GetCostToBuyItem(bandage), 22);
    EXPECT_NE(ShopCampaignService::GetDetailShopItem(attack, 2).find("10% => 20%"), std::string::npos);
    EXPECT_EQ(ShopCampaignService::GetDetailShopItemInfo(attack, 2), "Attack +20%");
}

// Some items need another purchase or a weapon first. A spare life is sold only until it is used.
TEST_F(Merchant, OffersSomeItemsOnlyAfterAnotherPurchase) {
    GoToMerchant(game, 5000);
    auto isOffered = [](int id) {
        std::vector<ShopCampaignData> all = ShopCampaignService::GetListCanUpgrade();
        return std::ranges::count(all, id, &ShopCampaignData::ShopId) > 0;
    };
    constexpr int nimbleFeet = 14, riposte = 15, itchingPoison = 16, spareLife = 17, strongArms = 18,
                  venom = 10;
    EXPECT_FALSE(isOffered(riposte));
    Campaign().CheckBuyShopItem(nimbleFeet, 1, {});
    EXPECT_FLOAT_EQ(Stat(StatType::dodge_change), 0.06f);
    EXPECT_TRUE(isOffered(riposte));

    EXPECT_FALSE(isOffered(itchingPoison));
    Campaign().UnlockItem(venom);
    EXPECT_TRUE(isOffered(itchingPoison));
    EXPECT_FALSE(isOffered(strongArms)) << "this hero has no hammer";

    EXPECT_TRUE(isOffered(spareLife));
    EXPECT_FALSE(Campaign().CanReviveFree());
    Campaign().CheckBuyShopItem(spareLife, 1, {});
    EXPECT_TRUE(Campaign().CanReviveFree());
    EXPECT_EQ(ShopCampaignService::GetDetailShopItem(spareLife, 1), "Once, you get up again for free");
}

// Also if the game is closed and started again.
TEST(MerchantGoods, LastForTheRun) {
    TemporaryFolder folder;
    CapturedLog log;
    constexpr std::array kinds = {StatType::attack, StatType::health, StatType::backpack_slot};
    std::vector<float> strength;
    int left = 500;
    auto now = [&] {
        std::vector<float> values;
        for (StatType stat : kinds) values.push_back(Stat(stat));
        return values;
    };
    {
        PlayedGame game(folder.path);
        ASSERT_TRUE(game.PassUntilMainScreen());
        GoToMerchant(game, 500);
        std::vector<float> before = now();
        int slots = Campaign().NumberSlots();
        for (auto [id, level] : {std::pair(1, 1), {1, 2}, {2, 1}, {4, 1}, {4, 2}}) {
            left -= ShopCampaignService::GetCostToBuyItem(id);
            Campaign().CheckBuyShopItem(id, level, {});
        }
        EXPECT_EQ(Gold(), left);
        strength = now();
        EXPECT_FLOAT_EQ(strength[0], before[0] + 0.2f);
        EXPECT_FLOAT_EQ(strength[1], before[1] * 1.15f);
        EXPECT_EQ(Campaign().NumberSlots(), slots + 2);
    }
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    game.Pass(1);
    ASSERT_TRUE(game.Tap("activity_confirm_noti/yes"));
    ASSERT_TRUE(game.PassUntil(StageRobot::IsAtShop)) << "the player had not left the merchant";
    EXPECT_EQ(now(), strength);
    EXPECT_EQ(Gold(), left);
    EXPECT_EQ(log.Text(), "");
}

}
