#include "modes/campaign/campaign_messages.h"
#include "modes/speed/x2_speed_service.h"
#include "tests/lobby/shop/shop_fixture.h"

namespace {

using enum MoneyType;

TEST_F(ShopTest, SellsGems) {
    std::vector<int> announced;
    WorldMessenger::Sub<ShopBuyGemCsv>([&](const ShopBuyGemCsv& pack) {
        announced.push_back(pack.gemQuantity);
    }).AddTo(subscriptions);
    Buy("gem_2");
    Buy("gem_2");
    EXPECT_EQ(Money(gem), 900);
    EXPECT_THAT(announced, testing::ElementsAre(450, 450));
    EXPECT_EQ(shop.GetNumberBought("gem_2", PackResetType::none), 2);
}

// A product that no feature grants would take money for nothing.
TEST_F(ShopTest, GrantsEveryProductThatIsSold) {
    for (const auto& [id, product] : Single<Tables>().Load<IAPProductsData>().products) {
        if (!IAPConfirmService::IsSold(product.gameProductType)) continue;
        EXPECT_TRUE(Single<IAPService>().GiftCodeIAPPack(id)) << id;
        EXPECT_NE(IAPConfirmService::GetName(product), "") << id;
    }
    EXPECT_TRUE(PlayerService::HeroService().IsOwnedHero(105));
    EXPECT_TRUE(PlayerService::X2SpeedService().IsBoughtX3());
    EXPECT_FALSE(PlayerService::GearService().GetOwnedGears().empty())
        << "the first choice, where none was made";
    CapturedLog log;
    EXPECT_FALSE(shop.OnPurchaseBundle("gem_1"));
    EXPECT_FALSE(log.lines.empty());
}

TEST_F(ShopTest, SellsOnlyPacksThatThePlayerCanUse) {
    auto canBuy = [](std::initializer_list<const char*> products) {
        std::string answers;
        for (const char* product : products) answers += CanBuy(product) ? '+' : '-';
        return answers;
    };
    EXPECT_EQ(canBuy({"starter_pack", "level_pack", "gear_pack", "trait_pack", "x3_pack"}), "-----");
    PassLevel(3);
    EXPECT_TRUE(CanBuy("starter_pack"));
    PassLevel(12);
    EXPECT_EQ(canBuy({"starter_pack", "level_pack", "hero_zafir"}), "+++");
    PlayerService::HeroService().EarnHero(105);
    EXPECT_FALSE(CanBuy("starter_pack")) << "its hero is there already";

    Buy("level_pack");
    EXPECT_FALSE(CanBuy("level_pack"));
    PassLevel(13);
    EXPECT_TRUE(CanBuy("level_pack"));

    EXPECT_EQ(canBuy({"x2_pack", "x3_pack", "x3_pack_discount"}), "+--");
    Buy("x2_pack");
    EXPECT_EQ(canBuy({"x2_pack", "x3_pack", "x3_pack_discount"}), "-+-");
    WorldMessenger::Pub(FailCampaignMessage());
    EXPECT_EQ(canBuy({"x2_pack", "x3_pack", "x3_pack_discount"}), "-++");

    Buy("remove_ads");
    EXPECT_EQ(canBuy({"remove_ads", "remove_ads_premium"}), "--");

    PassLevel(24);
    EXPECT_TRUE(CanBuy("dungeon_pack"));
    Buy("dungeon_pack");
    EXPECT_FALSE(CanBuy("dungeon_pack")) << "once a day";
}

TEST_F(ShopTest, OffersAPackForSomeTimeOnceADay) {
    std::vector<PackType> ended;
    WorldMessenger::Sub<ShopBundleTimeoutMessage>([&](const ShopBundleTimeoutMessage& message) {
        ended.push_back(message.packType);
    }).AddTo(subscriptions);
    constexpr PackType pack = PackType::ENERGY_PACK;
    EXPECT_FALSE(shop.CanShowDurationPack(pack));
    SetMoney(energy, 5);
    EXPECT_TRUE(shop.CanShowDurationPack(pack));
    EXPECT_TRUE(shop.CanPopUpDurationPack(pack));
    shop.OnPopupPack(pack);
    EXPECT_FALSE(shop.CanPopUpDurationPack(pack));
    clock.Advance(7190);
    Live(2);
    EXPECT_TRUE(shop.CanShowDurationPack(pack));
    Live(10);
    EXPECT_THAT(ended, testing::ElementsAre(pack));
    EXPECT_TRUE(CanBuy("energy_pack")) << "the player may still look at it";
    SetMoney(energy, 4);
    EXPECT_FALSE(shop.CanShowDurationPack(pack));

    SetMoney(energy, 0);
    clock.Advance(24 * 3600);
    SetMoney(energy, 0);
    Live(2);
    EXPECT_FALSE(shop.CanShowDurationPack(pack)) << "the energy is full after the night";
    SetMoney(energy, 0);
    EXPECT_TRUE(shop.CanShowDurationPack(pack));
    Buy("energy_pack");
    EXPECT_EQ(Money(energy), 100);
    EXPECT_FALSE(shop.CanShowDurationPack(pack));
    EXPECT_FALSE(CanBuy("energy_pack"));
    EXPECT_EQ(ended.size(), 2u);
}

TEST_F(ShopTest, KeepsTheChosenContentOfAPack) {
    constexpr PackType pack = PackType::GEAR_CUSTOMIZE_PACK;
    WorldMessenger::Pub(ShopNotEnoughResourceMessage{});
    ASSERT_TRUE(shop.CanShowDurationPack(pack));
    shop.ChangeValueCustomizePack(pack, 0, 0);
    shop.ChangeValueCustomizePack(pack, 0, 1);
    shop.ChangeValueCustomizePack(pack, 1, 2);
    WorldMessenger::Pub(ShopNotEnoughResourceMessage{});
    Buy("gear_custom");
    EXPECT_EQ(Money(gem), 300);
    EXPECT_EQ(Money(blueprint_armor), 15);
}

TEST_F(ShopTest, ClaimsAndTradesOnce) {
    const ShopSpendResourceCsv& coins = shop.Config().GetShopDeathCoin().front();
    int before = Money(death_coin);
    for (int tap = 0; tap < 3; ++tap) shop.OnClaimFreeShop(coins);
    EXPECT_EQ(Money(death_coin), before + 100);
    EXPECT_EQ(shop.GetAdWatch(PackAdType::death_coin), "3");
    for (int tap = 0; tap < 5; ++tap) shop.OnWatchAdShopFinish(coins);
    EXPECT_EQ(Money(death_coin), before + 550);
    EXPECT_FALSE(shop.CanClaimDeathCoin());
    PassDays(1);
    EXPECT_TRUE(shop.NewDay());
    EXPECT_TRUE(shop.CanClaimFreeShop(PackAdType::death_coin));
}

TEST_F(ShopTest, OffersTheGemPackThatIsEnough) {
    SetMoney(gem, 120);
    for (auto [price, pack] : {std::pair{100, 80}, {200, 80}, {500, 450}, {571, 950}, {99999, 12000}}) {
        EXPECT_EQ(shop.GetPackGem(price).gemQuantity, pack) << price;
    }
}

TEST_F(ShopTest, ReadsVideosThatOlderVersionsHaveCounted) {
    auto& slot = Single<PlayerSaveLoadService>()[ShopCollection];
    auto old = std::make_shared<PlayerShopCollection>();
    old->NumberWatchAdDeathCoin = 2;
    old->NumberWatchAdSliverChest = 1;
    slot.SaveData(old);
    shop.UpdatePlayerCollection();
    EXPECT_EQ(shop.GetAdWatch(PackAdType::death_coin), "1");
    EXPECT_EQ(shop.GetAdWatch(PackAdType::sliver_chest), "1");
    shop.UpdatePlayerCollection();
    EXPECT_EQ(shop.GetAdWatch(PackAdType::death_coin), "1");
}

}
