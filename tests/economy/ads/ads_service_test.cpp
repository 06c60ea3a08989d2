#include "economy/ads/ads_service.h"

#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

using testing::ElementsAre;

// One video of five seconds is ready.
class AdsServiceTest : public PlayerTest {
public:
    AdsServiceTest() : PlayerTest({RegisterAds}) {
        Single<RewardedAds>().watch = [this](double seconds) -> Task<RewardedAds::Answer> {
            speedMeanwhile = Single<FrameLoop>().TimeScale();
            co_await RealSeconds(seconds);
            co_return answer;
        };
        Start();
        ads.InitializeMaxSdk([this] { ++initialized; });
        WorldMessenger::Sub<WatchAdMessage>([this] { events.push_back("told"); }).AddTo(subscriptions);
        GameSpeed::SetTimeScale(1.5f);
        Live(1);
    }
    AdsService::AdCallback Note(std::string who) {
        return [this, who](bool isWatched) {
            events.push_back(who + (isWatched ? " watched" : " not"));
            if (isWatched)
                EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1.5f) << "the game goes on before it hears";
        };
    }
    std::vector<std::string> Taken() { return std::exchange(events, {}); }

    AdsService& ads = PlayerService::AdsService();
    RewardedAds::Answer answer = RewardedAds::Answer::Watched;
    std::vector<std::string> events;
    float speedMeanwhile = -1;
    int initialized = 0;
};

TEST_F(AdsServiceTest, AnswersOnceForEachResultOfTheVideo) {
    EXPECT_EQ(initialized, 1);
    ads.ShowAd(Note("first"), AdPlacementType::revive_hero, "_2");
    ads.ShowAd(Note("second"), AdPlacementType::mine_axe);
    EXPECT_THAT(Taken(), ElementsAre("second not"));
    Live(7);
    EXPECT_EQ(speedMeanwhile, 0);
    EXPECT_THAT(Taken(), ElementsAre("first watched", "told"));
    EXPECT_EQ(ads.GetAdCount(), 1);
    EXPECT_EQ(Single<TrackingService>().GetIaaCount(), 1);
    EXPECT_THAT(analytics.events, testing::Contains(testing::HasSubstr("ad_impression")));
    for (RewardedAds::Answer other : {RewardedAds::Answer::Closed, RewardedAds::Answer::Failed}) {
        answer = other;
        ads.ShowAd(Note("next"), AdPlacementType::mine_axe);
        Live(7);
        EXPECT_THAT(Taken(), ElementsAre("next not"));
    }
    EXPECT_EQ(ads.GetAdCount(), 1);
}

TEST_F(AdsServiceTest, TheCallbackMayThrowOrAskForTheNextVideo) {
    CapturedLog log;
    ads.ShowAd(
        [&](bool) {
            ads.ShowAd(Note("next"), AdPlacementType::mine_axe);
            throw std::runtime_error("broken reward");
        },
        AdPlacementType::mine_axe);
    Live(7);
    EXPECT_THAT(Taken(), ElementsAre("next not", "told")) << "the next video is not loaded yet";
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1.5f);
    EXPECT_EQ(log.Text(), "broken reward");
    ads.ShowAd(Note("later"), AdPlacementType::mine_axe);
    Live(7);
    EXPECT_THAT(Taken(), ElementsAre("later watched", "told"));
}

TEST_F(AdsServiceTest, NeedsNoVideoWithoutAds) {
    struct Case {
        int days;
        int64_t left;  // days that are left afterwards
    };
    EXPECT_FALSE(ads.CanActiveRemoveAd());
    for (auto [days, left] : {Case{2, 2}, {3, 5}, {-1, -1}, {4, -1}}) {
        ads.OnAddNewRemoveAd(days);
        int64_t seconds = ads.GetRemoveAdRemainTime();
        EXPECT_EQ(seconds < 0 ? seconds : (seconds + 60) / 86400, left) << days;
    }
    ads.ShowAd(Note("first"), AdPlacementType::mine_axe);
    EXPECT_THAT(Taken(), ElementsAre("first watched"));
    EXPECT_EQ(ads.GetAdCount(), 1);
    EXPECT_EQ(Single<TrackingService>().GetIaaCount(), 0);
}

TEST_F(AdsServiceTest, TimeWithoutAdsRunsOut) {
    ads.OnAddNewRemoveAd(1);
    clock.Advance(86400 - 1);
    EXPECT_TRUE(ads.CanActiveRemoveAd());
    clock.Advance(1);
    EXPECT_EQ(ads.GetRemoveAdRemainTime(), 0);
    ads.OnAddNewRemoveAd(1);
    EXPECT_EQ(ads.GetRemoveAdRemainTime(), 86400);
}

TEST(RewardedVideo, PaysOnlyIfItIsWatchedToTheEnd) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    auto energy = [] { return PlayerService::MoneyService().GetMoney(MoneyType::energy); };
    UIService::OpenModalAsync(ModalType::modal_energy).Forget();
    game.Pass(1);
    ASSERT_TRUE(game.Tap("modal_energy/video/claim"));
    game.Pass(1);
    ASSERT_TRUE(game.Tap("rewarded_video/close"));
    game.Pass(1);
    EXPECT_EQ(energy(), 30);
    ASSERT_TRUE(game.Tap("modal_energy/video/claim"));
    game.Pass(6);
    EXPECT_EQ(energy(), 40);
    EXPECT_FALSE(PlayedGame::Find("rewarded_video"));
}

}
