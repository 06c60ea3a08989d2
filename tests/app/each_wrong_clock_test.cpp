#include "app/start/register_features.h"
#include "core/time/time_service.h"
#include "economy/ads/ads_service.h"
#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "economy/vip_card/vip_card_service.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/daily_reward/daily_reward_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/quests/daily_quest_service.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/player/save/played_device.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

constexpr double HOUR = 3600, DAY = 24 * HOUR;
const DateTime NOON = DateTime::FromDate(2026, 5, 4, 12);

VipCardService& Cards() { return PlayerService::VipCardService(); }
SevenDaysCarnivalService& Carnival() { return PlayerService::SevenDaysCarnivalService(); }

// Starts only the services, without a window: there are many clocks to try.
class EachWrongClock : public testing::Test {
public:
    struct Services : PlayedDevice {
        explicit Services(const std::string& dataFolder) : PlayedDevice(dataFolder, "") {
            RegisterFeatures();
        }
    };

    void Play(DateTime now) {
        game.reset();
        game.emplace(data);
        Single<DeviceClock>().Hold(now);
        ASSERT_EQ(game->Start(), LogicCode::SUCCESS);
        game->Await(PlayerService::Initialize());
        game->Pass(2);
    }
    // Without a time server. Each clock starts from the same save. It is set right while the player plays, or
    // before the next start.
    void OnEachWrongClock(const std::function<void()>& whileWrong, const std::function<void()>& onceRight) {
        game.reset();
        for (double ahead : {-HOUR, HOUR, -DAY, -3 * DAY, 3 * DAY, -40 * DAY, 40 * DAY, -56 * 365 * DAY}) {
            TemporaryFolder ofThisClock, ofNextStart;
            auto copyTo = [this](const TemporaryFolder& copy) {
                std::filesystem::copy(data, copy.path, std::filesystem::copy_options::recursive);
                data = copy.path;
            };
            data = folder.path;
            copyTo(ofThisClock);
            Play(NOON.AddSeconds(ahead));
            whileWrong();
            game->Pass(1);
            copyTo(ofNextStart);
            {
                SCOPED_TRACE(fmt::format("{} hours ahead, until the player sets it right", ahead / HOUR));
                Single<DeviceClock>().Hold(NOON);
                game->Pass(3);
                onceRight();
            }
            SCOPED_TRACE(fmt::format("{} hours ahead, until the next start", ahead / HOUR));
            Play(NOON);
            onceRight();
            game.reset();
        }
    }

    TemporaryFolder folder;
    std::string data = folder.path;
    std::optional<Services> game;
};

TEST_F(EachWrongClock, TakesNothingAway) {
    auto hoursLeft = [](TimeSpan left) { return static_cast<int>(std::lround(left.TotalSeconds() / HOUR)); };
    auto belongings = [&]() -> std::vector<std::pair<std::string, int>> {
        DailyQuestService& quests = PlayerService::DailyQuestService();
        TimeSpan carnival = Carnival().IsRunningEvent() ? Carnival().GetEventTimeRemain() : TimeSpan();
        return {{"monthly card", hoursLeft(Cards().GetTimeRemaining(VipCardType::monthly))},
                {"mine card", hoursLeft(Cards().GetTimeRemaining(VipCardType::mine))},
                {"benefits of the card", PlayerService::AfkRewardService().GetMaxTimeAfk()},
                {"no videos", static_cast<int>(PlayerService::AdsService().GetRemoveAdRemainTime() / HOUR)},
                {"carnival", hoursLeft(carnival)},
                {"points of the carnival", Carnival().GetCurrentActivityPoint()},
                {"chain of sales", PlayerService::EndlessSaleService().GetMilestoneClaim(EndlessType::gear)},
                {"hero for videos", !PlayerService::AdsService().IsHeroAdsTimeout()},
                {"score of the day", quests.GetScore(QuestResetType::daily)},
                {"score of the week", quests.GetScore(QuestResetType::weekly)}};
    };
    Play(NOON.AddDays(-2));
    PlayerService::CampaignService().CheatLevelMaxCampaign(60);
    Play(NOON.AddDays(-2));
    Cards().BuyVipCard(VipCardType::monthly);
    Cards().BuyVipCard(VipCardType::mine);
    PlayerService::AdsService().OnAddNewRemoveAd(30);
    Carnival().AddActivityPoint(140);
    Play(NOON);
    PlayerService::DailyRewardService().ClaimReward();
    PlayerService::DailyQuestService().AddScore(80);
    PlayerService::EndlessSaleService().UnlockEndlessPack(EndlessType::gear);
    PlayerService::EndlessSaleService().ClaimRewardEndless(EndlessType::gear, 1);
    PlayerService::AdsService().StartHeroAdsCountDown();
    game->Pass(2);
    const auto before = belongings();
    OnEachWrongClock([] {},
                     [&] {
                         for (size_t i = 0; const auto& [name, number] : belongings()) {
                             EXPECT_GE(number, before[i++].second) << name;
                         }
                         PlayerService::EnergyService().SpendEnergyOtherSource(
                             PlayerService::MoneyService().GetMoney(MoneyType::energy), SpendSource::campaign,
                             "");
                         Single<DeviceClock>().Hold(NOON.AddDays(1).Date());
                         game->Pass(2);
                         EXPECT_TRUE(PlayerService::DailyRewardService().CanClaim());
                         EXPECT_GE(PlayerService::MoneyService().GetMoney(MoneyType::energy), 30);
                         EXPECT_GE(Carnival().GetNumberOfEventDay(), 4);
                     });
}

TEST_F(EachWrongClock, WhatBeginsThenLastsAsLong) {
    Play(NOON.AddDays(-1));
    Play(NOON);
    auto begin = [] {
        PlayerService::CampaignService().CheatLevelMaxCampaign(30);
        Carnival().UpdatePlayerCollection();
        Cards().BuyVipCard(VipCardType::monthly);
    };
    OnEachWrongClock(begin, [&] {
        EXPECT_GE(Cards().GetTimeRemaining(VipCardType::monthly).Days(), 29);
        ASSERT_TRUE(Carnival().IsRunningEvent());
        EXPECT_GE(Carnival().GetEventTimeRemain().Days(), 7);
        Single<DeviceClock>().Hold(NOON.AddDays(1).Date());
        game->Pass(2);
        EXPECT_GE(Carnival().GetNumberOfOpenDay(), 2);
    });
}

}
