#include "core/text/gear_utils.h"
#include "economy/ads/ads_service.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/lobby/shop/shop_fixture.h"

namespace {

using enum MoneyType;

constexpr int MANY = 10'000;

float Sum(const std::vector<ChestRate>& rates) {
    float sum = 0;
    for (const ChestRate& row : rates) sum += row.rate;
    return sum;
}

// Expects this share of many draws, give or take five standard deviations.
void ExpectRate(int count, int outOf, double rate, const std::string& what) {
    EXPECT_NEAR(count, outOf * rate, 5 * std::sqrt(outOf * rate * (1 - rate)) + 1) << what;
}

TEST_F(ShopTest, ChestsMatchTheRatesInTheirWindow) {
    for (ChestType chest : {ChestType::SILVER, ChestType::GOLD}) {
        std::map<ResourceRarity, int> drawn;
        for (const ResourceItem& item : shop.DrawChest(chest, MANY)) {
            ++drawn[IsGear(item.ResourceType) ? item.Rarity : ResourceRarity::none];
        }
        float total = 0;
        ChestRates rates = shop.Config().GetWeightedList(chest);
        EXPECT_EQ(drawn.size(), rates.size());
        for (const auto& [rarity, rows] : rates) {
            ExpectRate(drawn[rarity], MANY, Sum(rows), ToText(chest) + " " + ToText(rarity));
            total += Sum(rows);
        }
        EXPECT_NEAR(total, 1, 1e-4);
    }
}

TEST_F(ShopTest, TheSpecialChestKeepsItsGuarantees) {
    std::map<ResourceRarity, int> drawn;
    int specials = 0, byChance = 0, promised = 0, sinceLegend = 0, sinceSpecial = 0;
    for (int opened = 0; opened < MANY; ++opened) {
        std::string sourceId;
        ResourceItem gear = shop.DrawSpecialChest(sourceId);
        bool isSpecial = PlayerService::GearService().IsGearSpecial(
            gear.Id, GearUtils::GetGearTypeByResourceType(gear.ResourceType));
        sinceLegend = gear.Rarity >= ResourceRarity::legendary ? 0 : sinceLegend + 1;
        sinceSpecial = isSpecial ? 0 : sinceSpecial + 1;
        ASSERT_LT(sinceLegend, 10);
        ASSERT_LT(sinceSpecial, 50);
        promised += sourceId == "pity_special";
        if (!sourceId.empty()) continue;
        ++byChance;
        isSpecial ? ++specials : ++drawn[gear.Rarity];
    }
    EXPECT_LE(promised, MANY / 50);
    const ShopConfigData& config = shop.Config();
    double total = config.chestSpecialConfig.specialRate;
    ExpectRate(specials, byChance, total, "special");
    for (const auto& [rarity, rows] : config.GetWeightedListSpecial()) {
        ExpectRate(drawn[rarity], byChance, Sum(rows), ToText(rarity));
        total += Sum(rows);
    }
    EXPECT_NEAR(total, 1, 1e-4);
}

TEST_F(ShopTest, ChestsOpenForFreeThenForKeysThenForGems) {
    int opened = 0, refused = 0, announced = 0;
    auto note = [&](bool isOpened) { ++(isOpened ? opened : refused); };
    WorldMessenger::Sub<ShopOpenChestMessage>([&](const ShopOpenChestMessage& message) {
        announced += message.numberOpen;
    }).AddTo(subscriptions);
    auto open = [&] {
        shop.OpenChest(ChestType::SILVER, note);
        PassFrame();
    };
    SetMoney(silver_key, 25);
    SetMoney(gem, 30);
    open();
    EXPECT_EQ(Money(silver_key), 25);
    for (int left : {15, 5, 0}) {
        open();
        EXPECT_EQ(Money(silver_key), left);
    }
    open();
    EXPECT_EQ(Money(gem), 0);
    open();
    EXPECT_EQ(opened, 5);
    EXPECT_EQ(refused, 1);
    EXPECT_EQ(announced, 27);

    WatchedVideos videos(false);
    PlayerService::AdsService().InitializeMaxSdk({});
    auto watch = [&] {
        shop.OpenChestAd(ChestType::SILVER, note);
        Live(1);
    };
    watch();
    EXPECT_EQ(refused, 2) << "the player has stopped the video";
    videos.isWatched = true;
    for (int video = 0; video < 3; ++video) watch();
    EXPECT_EQ(announced, 29);
    EXPECT_EQ(refused, 3);
    PassDays(1);
    EXPECT_TRUE(shop.CanClaimFreeShop(PackAdType::sliver_chest));
}

TEST_F(ShopTest, AFullMeterIsWorthOnePiece) {
    SetMoney(special_key, 130);
    EXPECT_FALSE(shop.OpenSpecialChest(10, special_key, 14));
    GearData wanted{
        .id = 6, .gearType = GearType::armor, .gearRarity = GearRarity::legendary, .isSpecial = true};
    EXPECT_FALSE(shop.ClaimGuaranteedGear(wanted));
    for (int tens = 0; tens < 13; ++tens) {
        EXPECT_TRUE(shop.OpenSpecialChest(10, special_key, 1));
        PassFrame();
    }
    EXPECT_EQ(Money(special_key), 0);
    EXPECT_FALSE(shop.OpenSpecialChest(1, special_key, 1));
    size_t gears = PlayerService::GearService().GetOwnedGears().size();
    EXPECT_EQ(gears, 130u);
    EXPECT_TRUE(shop.ClaimGuaranteedGear(wanted));
    EXPECT_FALSE(shop.ClaimGuaranteedGear(wanted));
    EXPECT_EQ(shop.GetGuaranteeSpecialCount(), 30);
    EXPECT_EQ(PlayerService::GearService().GetOwnedGears().size(), gears + 1);
}

}
