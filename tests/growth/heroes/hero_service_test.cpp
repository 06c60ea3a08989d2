#include "growth/heroes/hero_service.h"

#include "economy/ads/ads_service.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

using testing::ElementsAre;

class HeroServiceTest : public PlayerTest {
public:
    HeroServiceTest() : PlayerTest({RegisterAds, RegisterHeroes}) { Start(); }

    std::shared_ptr<PlayerHeroCollection> Saved() {
        return Single<PlayerSaveLoadService>()[HeroCollection].GetSnapshot();
    }
    void Raise(int heroId, int levels) {
        SetMoney(MoneyType::exp_shard, 10'000);
        SetMoney(MoneyType::death_coin, 10'000);
        for (int left = levels; left > 0; --left) {
            heroes.Upgrade(heroId, heroes.GetUpgradeData(heroes.GetLevel(heroId) + 1, heroId));
        }
    }

    HeroService& heroes = PlayerService::HeroService();
};

TEST_F(HeroServiceTest, ANewPlayerHasTheFirstHero) {
    EXPECT_THAT(Saved()->HeroOwned, ElementsAre(101));
    EXPECT_EQ(Saved()->HeroEquipped, 101);
    heroes.EquipHero(102);
    EXPECT_EQ(heroes.GetHeroEquipped(), 101) << "the player does not own the other hero";
    CapturedLog log;
    heroes.EarnHero(999);
    EXPECT_THAT(Saved()->HeroOwned, ElementsAre(101));
    EXPECT_THAT(log.Text(), testing::HasSubstr("999"));
}

TEST_F(HeroServiceTest, AllLevelsTogetherStrengthenTheHero) {
    heroes.EarnHero(102);
    Raise(101, 3);
    Raise(102, 2);
    std::vector<EffectData> effects = heroes.GetEffectBuff();
    ASSERT_EQ(effects.size(), 2u);
    EXPECT_FLOAT_EQ(effects[0].effectValue, 0.09f);
    EXPECT_EQ(effects[0].effectTargetId, ToNumber(StatType::health));
    EXPECT_EQ(effects[0].effectCalculation, CalculationType::multiply_add);
    EXPECT_FLOAT_EQ(effects[1].effectValue, 0.06f);
    EXPECT_EQ(effects[1].effectTargetId, ToNumber(StatType::attack));
}

TEST_F(HeroServiceTest, ALevelCostsItsPriceOnce) {
    Raise(101, 3);
    struct Case {
        std::string_view what;
        int shards, coins, heroId;
        int bought;
    };
    for (const Case& given : {Case{"just enough", 8, 40, 101, 1}, Case{"a shard short", 9, 50, 101, 0},
                              Case{"a coin short", 10, 49, 101, 0}, Case{"not his", 100, 500, 102, 0}}) {
        SCOPED_TRACE(given.what);
        int level = heroes.GetLevel(given.heroId);
        UpgradeData offer = heroes.GetUpgradeData(level + 1, given.heroId);
        SetMoney(MoneyType::exp_shard, given.shards);
        SetMoney(MoneyType::death_coin, given.coins);
        std::vector<bool> answers;
        // Two taps on one offer. At the second one there is enough money for it again.
        heroes.Upgrade(given.heroId, offer, [&](bool isBought) { answers.push_back(isBought); });
        if (given.bought) EXPECT_EQ(Money(MoneyType::exp_shard) + Money(MoneyType::death_coin), 0);
        EXPECT_EQ(heroes.GetLevel(given.heroId), level + given.bought);
        EXPECT_THAT(answers, ElementsAre(given.bought == 1));
        if (!given.bought) continue;
        SetMoney(MoneyType::exp_shard, 100);
        SetMoney(MoneyType::death_coin, 1000);
        heroes.Upgrade(given.heroId, offer);
        EXPECT_EQ(Money(MoneyType::exp_shard), 100);
        EXPECT_EQ(heroes.GetLevel(given.heroId), level + 1);
    }
}

TEST_F(HeroServiceTest, AHeroIsPaidForOnce) {
    struct Case {
        int heroId;
        MoneyType money;
        int price;
        bool isForSale;
    };
    for (const Case& given : {Case{102, MoneyType::death_coin, 3000, true},
                              {104, MoneyType::gem, 1800, true},
                              {105, MoneyType::gem, 0, false},
                              {999, MoneyType::gem, 0, false}}) {
        SCOPED_TRACE(given.heroId);
        SetMoney(given.money, given.price - 1);
        EXPECT_FALSE(heroes.BuyHero(given.heroId));
        SetMoney(given.money, 2 * given.price);
        EXPECT_EQ(heroes.BuyHero(given.heroId), given.isForSale);
        EXPECT_FALSE(heroes.BuyHero(given.heroId));
        EXPECT_EQ(Money(given.money), given.price);
        EXPECT_EQ(heroes.IsOwnedHero(given.heroId), given.isForSale);
    }
}

TEST_F(HeroServiceTest, WeaponsOfOtherHeroesAreLocked) {
    EXPECT_THAT(heroes.GetIdWeaponsHeroUsedLock(), ElementsAre(4, 6, 19, 17, 24, 21, 16));
    heroes.EarnHero(104);
    heroes.EquipHero(104);
    EXPECT_THAT(heroes.GetIdWeaponsHeroUsedLock(), ElementsAre(4, 6, 17, 24, 21, 16));
    EXPECT_FLOAT_EQ(heroes.GetBaseDpsWeapon(0), 40 / 3.0f);
}

// Kage can be won with three videos.
class HeroForVideos : public HeroServiceTest {
public:
    HeroForVideos() {
        ads.OnAddNewRemoveAd(1);  // without ads, each video ends at once
        Single<FeatureCalls>().GetCampaignProgress = [] { return CampaignProgress{.LevelPassMax = 1}; };
    }
    void Watch() { ads.WatchFirstAdBonus({}, AdPlacementType::first_ad_bonus); }

    AdsService& ads = PlayerService::AdsService();
};

TEST_F(HeroForVideos, IsWonWithThree) {
    EXPECT_EQ(heroes.GetIdHeroWatchAds(), 103);
    for (int watched = 0; watched < 3; ++watched) {
        heroes.EarnHeroFreeAds();
        EXPECT_FALSE(heroes.IsOwnedHero(103) || heroes.GetNotification()) << watched;
        Watch();
    }
    EXPECT_TRUE(ads.CanClaimFirstAdBonus(103));
    EXPECT_TRUE(heroes.GetNotification() && heroes.CanShowNotiHero(103)) << "the hero waits";
    heroes.EarnHeroFreeAds();
    EXPECT_TRUE(heroes.IsOwnedHero(103));
    EXPECT_FALSE(ads.CanClaimFirstAdBonus(103));
}

TEST_F(HeroForVideos, IsOfferedForTwoHoursADay) {
    int timeouts = 0;
    WorldMessenger::Sub<HeroAdsTimeoutMessage>([&] { ++timeouts; }).AddTo(subscriptions);
    Watch();
    clock.Advance(3600);
    ads.StartHeroAdsCountDown();
    clock.Advance(7000);
    Live(2);
    EXPECT_FALSE(ads.IsHeroAdsTimeout());
    ads.StartHeroAdsCountDown();  // only the first call of a day counts
    clock.Advance(200);
    Live(2);
    EXPECT_TRUE(ads.IsHeroAdsTimeout());
    EXPECT_EQ(timeouts, 1);
    PassDays(1);
    EXPECT_FALSE(ads.IsHeroAdsTimeout());
    EXPECT_EQ(ads.FirstAdBonusCount(), 1) << "what was watched still counts";
    clock.Advance(7300);
    Live(2);
    ads.StartHeroAdsCountDown();
    Live(2);
    EXPECT_TRUE(ads.IsHeroAdsTimeout()) << "nobody has looked at the offer in time";
}

}
