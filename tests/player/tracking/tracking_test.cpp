#include "player/tracking/apps_flyer_service.h"
#include "player/tracking/firebase_tracker.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

class TrackingTest : public PlayerTest {
public:
    TrackingTest() {
        Start();
        Live(3);  // until the first save
    }
    TrackingService& tracking = PlayerService::TrackingService();
};

TEST_F(TrackingTest, CountsAndSavesTheTimeOfPlay) {
    auto saved = Single<PlayerSaveLoadService>()[TrackingCollection].GetSnapshot();
    ASSERT_TRUE(saved);
    Live(10);
    EXPECT_EQ(tracking.GetOnlineTime(), 13);
    EXPECT_GE((saved->LastSaveTime - MORNING).TotalSeconds(), 11);
    tracking.IncreaseIAP();
    tracking.IncreaseIaa();
    EXPECT_EQ(saved->IAPCount + saved->IaaCount, 2);
}

TEST_F(TrackingTest, EveryEventComesWithThePropertiesOfThePlayer) {
    Single<PlayerSaveLoadService>()[AuthCollection].GetSnapshot()->RegisterTime = MORNING;
    Single<FeatureCalls>().GetCampaignProgress = [] { return CampaignProgress{4, 2, 7}; };
    PlayerService::MoneyService().SetMoney(MoneyType::gem, 12);
    FirebaseTracker::LogProductShow("gem_1", ProductShowPositionType::shop, -1);
    FirebaseTracker::LogBattleEnd(
        {.battleType = "TOWER", .stageId = 203, .win = BattleResult::win, .playTime = 61});
    FirebaseTracker::LogBattleCampaignEnd({.battleType = "CAMPAIGN", .win = BattleResult::exit},
                                          {.goldEarn = 5});
    FirebaseTracker::LogAdsImpression(AdInfo{.NetworkName = "net", .Placement = "mine_axe", .Revenue = 0.5});
    EXPECT_THAT(
        analytics.events,
        testing::ElementsAre(
            R"(product_show {"product_id":"gem_1","position":"shop","time_left":null})",
            R"(battle_end {"battle_type":"TOWER","stage_id":"203","win":"1","play_time":"61","hero_used":"0",)"
            R"("max_wave":"0","reroll":"0","health":"0","damage":"0","defense":"0"})",
            R"(battle_end {"battle_type":"CAMPAIGN","stage_id":"0","win":"-1","play_time":"0","hero_used":"0",)"
            R"("max_wave":"0","reroll":"0","health":"0","damage":"0","defense":"0","gold_earn":"5",)"
            R"("gold_spend_reroll":"0","gold_spend_skill":"0","gem_spend_reroll":"0","gem_spend_skill":"0",)"
            R"("gem_spend_reroll_weapon":"0"})",
            R"(ad_impression {"ad_platform":"appLovin","ad_source":"net","ad_unit_name":"","ad_format":"",)"
            R"("currency":"USD","placement":"mine_axe","value":0.5})"));
    std::map<std::string, std::string> expected{{"player_id", "player-1"},
                                                {"appsflyer_id", Single<Attribution>().DeviceId()},
                                                {"created_timestamp", "1772618400"},
                                                {"online_time", "3"},
                                                {"max_stage", "503"},
                                                {"total_play_current_level", "7"},
                                                {"iap_count", "0"},
                                                {"iaa_count", "0"},
                                                {"remaining_death_coin", "0"},
                                                {"remaining_gem", "12"},
                                                {"remaining_energy", "30"}};
    EXPECT_EQ(analytics.properties, expected);
}

TEST_F(TrackingTest, DevelopersAreNotReported) {
    PlayerService::IsCheating() = true;
    FirebaseTracker::LogLoading50();
    EXPECT_TRUE(analytics.events.empty());
    EXPECT_TRUE(analytics.properties.empty());
}

TEST_F(TrackingTest, AFailedReportStopsNothing) {
    Single<FeatureCalls>().GetCampaignProgress = []() -> CampaignProgress {
        throw std::runtime_error("no campaign");
    };
    CapturedLog log;
    FirebaseTracker::LogQuestClaim(1, "merge_item", "Merge");
    EXPECT_EQ(log.Text(), "no campaign");
}

TEST_F(TrackingTest, PetActionsReportTheirDetails) {
    EXPECT_EQ(FirebaseTracker::GetPetActionDetail("build", {"a", "b"}), "a,b");
    EXPECT_EQ(FirebaseTracker::GetPetActionDetail("upgrade", {"7"}), "7");
    EXPECT_EQ(FirebaseTracker::GetPetActionDetail("equip", {"7"}), "");
}

TEST_F(TrackingTest, AnEarlyFirstOpenWaitsForTheStart) {
    struct Recorded : Attribution {
        void Start(const Options& options, AttributionListener&) override {
            sent.push_back(options.developerKey);
        }
        void SendEvent(const std::string& name, const ValueMap&) override { sent.push_back(name); }
        void SendAdRevenue(const AdRevenueReport& report) override {
            sent.push_back(report.currency + WriteJson(report.additionalParameters));
        }
        std::vector<std::string> sent;
    };
    Game other;  // nothing exists in it yet
    Single<Folders>().data = folder.path;
    auto& recorded = static_cast<Recorded&>(other.Provide<Attribution>(std::make_unique<Recorded>()));
    AppsFlyerListener listener;
    auto& service = Single<AppsFlyerService>();
    WorldMessenger::Pub(NewPlayerMessage());
    service.Initialize("key", listener);
    service.LogEventCompleteCampaign5();
    service.LogEventAdComplete("mine_axe", {.AdUnitIdentifier = "unit", .CountryCode = "FR"});
    PlayerService::IsCheating() = true;
    service.LogEventCompleteCampaign1();
    EXPECT_THAT(recorded.sent,
                testing::ElementsAre(
                    "key", "af_first_open", "af_complete_stage_5",
                    R"(USD{"country":"FR","ad_unit":"unit","ad_type":"reward_ads","placement":"mine_axe"})"));
}

}
