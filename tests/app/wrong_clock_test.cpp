#include "core/time/time_sync_service.h"
#include "economy/ads/ads_service.h"
#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "economy/vip_card/vip_card_service.h"
#include "engine/tables.h"
#include "growth/pets/pet_service.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/daily_reward/daily_reward_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/quests/daily_quest_service.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "tests/app/played_game.h"
#include "tests/test.h"

namespace {

// How a clock that was a year ahead is corrected.
struct Correction {
    const char* name;
    bool isWhilePlaying;    // during that session; otherwise before the next one
    bool isOpenAtMidnight;  // the game runs when the next day begins
};

// Answers after five seconds, with the time that is then correct.
class LateServer : public HttpClient {
public:
    explicit LateServer(DateTime now) : _answer(now.AddSeconds(5)) {}
    Task<HttpResponse> Send(HttpRequest) override {
        co_await RealSeconds(5);
        co_return HttpResponse{.status = 200,
                               .text = fmt::format(R"({{"7": {}}})", _answer.UnixMilliseconds())};
    }

private:
    DateTime _answer;
};

class WrongClock : public testing::Test {
public:
    static inline const DateTime NOON = DateTime::FromDate(2026, 5, 4, 12);

    void Play(DateTime now) {
        game.reset();
        game.emplace(folder.path);
        Single<DeviceClock>().Hold(now);
        ASSERT_TRUE(game->PassUntilMainScreen());
        game->Pass(2);
    }
    // The correct time is noon, but the game learns it only after five seconds.
    void PlayUntilSetRight(DateTime wrong) {
        game.reset();
        game.emplace(folder.path);
        Game::Current().Provide<HttpClient>(std::make_unique<LateServer>(NOON));
        const_cast<ApiUtilsConfig&>(Single<Tables>().Load<ApiUtilsConfig>()).config.apiHost = "time.test";
        Single<DeviceClock>().Hold(wrong);
        ASSERT_TRUE(game->PassUntilMainScreen());
        game->Pass(8);
    }
    // Uses up everything that a day offers.
    void UseUp() {
        PlayerService::AdsService().OnAddNewRemoveAd(30);
        for (const auto& [type, name] : EnumList<EnergyClaimType>::items) {
            while (Energy().CanClaimEnergy(type)) Energy().SubEnergyCount(type);
        }
        while (!Pets().ReachMaxAdSummonPetToday()) Pets().SummonPetsByAds();
        while (KeysForVideos() > 0) Dungeons().OnDungeonWatchAdSuccess(COINS);
        PlayerService::MoneyService().SetMoney(DungeonService::GetDungeonKey(COINS), 0);
        while (PlayerService::AfkRewardService().CanClaimedAd()) {
            PlayerService::AfkRewardService().ClaimRewardTimeAfkAd();
        }
        PlayerService::DailyRewardService().ClaimReward();
        PlayerService::AdsService().StartHeroAdsCountDown();
        Single<DeviceClock>().Advance(AdsService::SHOW_HERO_ADS_TIME + 1);
        Energy().SpendEnergyOtherSource(PlayerService::MoneyService().GetMoney(MoneyType::energy),
                                        SpendSource::campaign, "");
        game->Pass(2);
    }
    void ExpectOffers(bool isThere) {
        for (const auto& [type, name] : EnumList<EnergyClaimType>::items) {
            EXPECT_EQ(Energy().CanClaimEnergy(type), isThere) << name;
        }
        EXPECT_EQ(Pets().ReachMaxAdSummonPetToday(), !isThere);
        EXPECT_FALSE(isThere && PlayerService::AdsService().IsHeroAdsTimeout());
        EXPECT_EQ(PlayerService::AfkRewardService().CanClaimedAd(), isThere);
        EXPECT_EQ(PlayerService::DailyRewardService().CanClaim(), isThere);
        EXPECT_EQ(KeysForVideos(), isThere ? 2 : 0);
        EXPECT_EQ(PlayerService::MoneyService().GetMoney(DungeonService::GetDungeonKey(COINS)),
                  isThere ? 2 : 0);
    }
    static constexpr TypeDungeon COINS = TypeDungeon::death_coin_dungeon;
    static DungeonService& Dungeons() { return PlayerService::DungeonService(); }
    static int KeysForVideos() {
        return DungeonService::GetDungeonRegenWatchAdMaxNumber(COINS) -
               Dungeons().GetDungeonWatchAdNumber(COINS);
    }
    static EnergyService& Energy() { return PlayerService::EnergyService(); }
    static PetService& Pets() { return PlayerService::PetService(); }

    TemporaryFolder folder;
    std::optional<PlayedGame> game;
};

TEST_F(WrongClock, TheNextDayRenewsAllOffers) {
    for (const Correction& each : {
             Correction{"set right before the next start", false, false},
             {"and that one lasts until midnight", false, true},
             {"set right during the game", true, false},
             {"and plays until midnight", true, true},
         }) {
        SCOPED_TRACE(each.name);
        game.reset();
        std::filesystem::remove_all(folder.path + "/save");
        Play(NOON.AddDays(365));
        UseUp();
        if (each.isWhilePlaying) {
            Single<DeviceClock>().Hold(NOON);
            game->Pass(3);
        } else {
            Play(NOON);
        }
        ExpectOffers(false);
        EXPECT_GE(PlayerService::AdsService().GetRemoveAdRemainTime() / 86400, 29)
            << "the paid time continues";
        if (each.isOpenAtMidnight) {
            Single<DeviceClock>().Hold(NOON.AddDays(1).Date());
            game->Pass(2);
        } else {
            Play(NOON.AddDays(1));
        }
        ExpectOffers(true);
        EXPECT_GE(PlayerService::MoneyService().GetMoney(MoneyType::energy), 30) << "it has refilled";
    }
}

TEST_F(WrongClock, TheCarnivalGoesOnWhenItIsSetRightAfterTheStart) {
    Play(NOON);
    PlayerService::CampaignService().CheatLevelMaxCampaign(30);
    Play(NOON);
    UseUp();
    DailyQuestService& quests = PlayerService::DailyQuestService();
    ASSERT_EQ(quests.ClaimOneQuest(1).LogicCode, LogicCode::SUCCESS);

    PlayUntilSetRight(NOON.AddDays(10));
    EXPECT_EQ(TimeService::TodayMidnight(), NOON.Date());
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    EXPECT_TRUE(carnival.IsRunningEvent());
    EXPECT_EQ(carnival.GetNumberOfEventDay(), 1);

    UseUp();
    PlayerService::DailyQuestService().ClaimOneQuest(1);
    Single<DeviceClock>().Advance(TimeService::GetTimeRemainEndOfDay().TotalSeconds());
    game->Pass(2);
    EXPECT_EQ(carnival.GetNumberOfEventDay(), 2);
    EXPECT_EQ(PlayerService::DailyQuestService().GetQuest(1)->QuestState(), QuestState::done_not_claim);
    ExpectOffers(true);
}

TEST_F(WrongClock, PurchasesSurviveAStartWithAWrongClock) {
    auto sales = []() -> EndlessSaleService& { return PlayerService::EndlessSaleService(); };
    auto hasCard = [] { return PlayerService::VipCardService().IsHaveVipCard(VipCardType::monthly); };
    auto takeGifts = [] {
        ShopService& shop = PlayerService::ShopService();
        int gifts = shop.CanClaimFreeShop(PackAdType::sliver_chest) + shop.CanClaimDeathCoin() +
                    PlayerService::VipCardService().CanClaimedDailyReward();
        shop.OpenChest(ChestType::SILVER);
        const ShopSpendResourceCsv& coins = shop.Config().GetShopDeathCoin().front();
        shop.OnClaimFreeShop(coins);
        while (shop.CanClaimDeathCoin()) shop.OnWatchAdShopFinish(coins);
        PlayerService::VipCardService().ClaimedDailyReward();
        return gifts;
    };
    Play(NOON.AddDays(-29));
    PlayerService::CampaignService().CheatLevelMaxCampaign(16);
    EXPECT_TRUE(PlayerService::VipCardService().BuyVipCard(VipCardType::monthly));
    Play(NOON);
    sales().UnlockEndlessPack(EndlessType::gear);
    sales().ClaimRewardEndless(EndlessType::gear, 1);

    PlayUntilSetRight(NOON.AddDays(2));
    EXPECT_TRUE(hasCard());
    EXPECT_EQ(sales().GetMilestoneClaim(EndlessType::gear), 2);
    takeGifts();
    EXPECT_EQ(takeGifts(), 0);
    Single<DeviceClock>().Advance(TimeService::GetTimeRemainEndOfDay().TotalSeconds());
    game->Pass(2);
    EXPECT_EQ(takeGifts(), 3);
    EXPECT_FALSE(hasCard()) << "its last day is over";
    EXPECT_FALSE(sales().HaveEndlessPack());
}

}
