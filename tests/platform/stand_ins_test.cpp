#include <csignal>

#include "engine/device.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "platform/analytics.h"
#include "platform/attribution.h"
#include "platform/crash_reports.h"
#include "platform/rewarded_ads.h"
#include "platform/store.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

class DesktopTest : public EngineTest {
public:
    DesktopTest() { Single<Folders>().data = folder.path; }
    std::string Read(const std::string& file) { return ReadFile(folder.path + "/" + file); }
    TemporaryFolder folder;
    std::vector<std::string> events;
};

class RewardedAdsTest : public DesktopTest {
public:
    RewardedAdsTest() {
        ads.Initialize(
            {.adUnitId = "unit"},
            {.initialized = Note("initialized"),
             .loaded = Note("loaded"),
             .loadFailed = [this](auto) { events.push_back("load failed"); },
             .displayFailed = [this](auto) { events.push_back("display failed"); },
             .displayed = Note("displayed"),
             .hidden = Note("hidden"),
             .receivedReward = Note("reward"),
             .revenuePaid = [this](const AdInfo& info) { events.push_back("paid " + info.Placement); }});
    }
    std::function<void()> Note(const char* event) {
        return [this, event] { events.push_back(event); };
    }
    std::vector<std::string> Watch(const char* setting) {
        Single<Preferences>().Set("rewarded_video", setting);
        ads.Load();
        Pass(1);
        events.clear();
        ads.Show("mine_axe");
        EXPECT_FALSE(ads.IsReady());
        Pass(RewardedAds::VIDEO_SECONDS + 1);
        return events;
    }
    RewardedAds& ads = Single<RewardedAds>();
};

TEST_F(RewardedAdsTest, ReportsTheResultOfEachVideo) {
    Pass(1);
    EXPECT_THAT(events, testing::ElementsAre("initialized"));
    EXPECT_THAT(Watch(""), testing::ElementsAre("displayed", "paid mine_axe", "reward", "hidden"));
    EXPECT_THAT(Watch("closed"), testing::ElementsAre("displayed", "hidden"));
    EXPECT_THAT(Watch("failed"), testing::ElementsAre("display failed"));
    ads.watch = [](double) -> Task<RewardedAds::Answer> { co_return RewardedAds::Answer::Watched; };
    EXPECT_THAT(Watch("closed"), testing::ElementsAre("displayed", "paid mine_axe", "reward", "hidden"));
    CapturedLog log;
    ads.watch = [](double) -> Task<RewardedAds::Answer> { throw std::runtime_error("no such window"); };
    for (int attempt = 0; attempt < 2; ++attempt) {
        EXPECT_THAT(Watch(""), testing::ElementsAre("displayed", "hidden"));
    }
}

TEST_F(RewardedAdsTest, OneVideoAtATimeAndNoneWithoutANetwork) {
    ads.Load();
    Pass(1);
    ads.Show("first");
    events.clear();
    ads.Show("second");
    EXPECT_THAT(events, testing::ElementsAre("display failed"));
    Pass(10);
    Single<Device>().isNetworkReachable = false;
    events.clear();
    ads.Load();
    Pass(1);
    EXPECT_THAT(events, testing::ElementsAre("load failed"));
    EXPECT_FALSE(ads.IsReady());
}

class StoreTest : public DesktopTest {
public:
    void Open(Store& store) {
        store.Initialize(
            {{"gem_1"}, {"gem_2", false}},
            {.initialized = [this] { events.push_back("initialized"); },
             .purchased =
                 [this](const StoreSale& sale) {
                     events.push_back("bought " + sale.productId);
                     lastSale = sale.id;
                 },
             .purchaseFailed = [this](const std::string& id,
                                      StoreRefusal reason) { events.push_back(id + " " + ToText(reason)); }});
        PassFrame();
    }
    std::string lastSale;
};

TEST_F(StoreTest, ReportsAPurchaseAtEachStartUntilItIsConfirmed) {
    {
        Store store;
        Open(store);
        store.Purchase("gem_1");
        store.Purchase("gem_1");
        store.Purchase("gem_2");
        Pass(0.1);
        EXPECT_THAT(events,
                    testing::ElementsAre("initialized", "gem_1 busy", "gem_2 unavailable", "bought gem_1"));
    }
    events.clear();
    Store restarted;
    Open(restarted);
    EXPECT_THAT(events, testing::ElementsAre("initialized", "bought gem_1"));
    restarted.Confirm(lastSale);
    events.clear();
    Store last;
    Open(last);
    Single<Preferences>().Set("store", "cancel");
    last.Purchase("gem_1");
    PassFrame();
    EXPECT_THAT(events, testing::ElementsAre("initialized", "gem_1 cancelled"));
    events.clear();
    CapturedLog log;
    last.ask = [](const StoreProduct&) -> Task<Store::Answer> { throw std::runtime_error("no such window"); };
    for (int attempt = 0; attempt < 2; ++attempt) {
        last.Purchase("gem_1");
        PassFrame();
    }
    EXPECT_THAT(events, testing::ElementsAre("gem_1 cancelled", "gem_1 cancelled"));
    events.clear();
    Single<Preferences>().Set("store", "fail");
    last.Purchase("gem_1");
    PassFrame();
    EXPECT_THAT(events, testing::ElementsAre("gem_1 declined"));
}

TEST_F(StoreTest, TwoSalesOfOneProductAreTwo) {
    Store store;
    Open(store);
    for (int sale = 0; sale < 2; ++sale) {
        store.Purchase("gem_1");
        PassFrame();
    }
    ASSERT_EQ(store.Unconfirmed().size(), 2u);
    store.Confirm(lastSale);
    ASSERT_EQ(store.Unconfirmed().size(), 1u);
    EXPECT_NE(store.Unconfirmed().front().id, lastSale);
}

TEST_F(StoreTest, ADamagedFileIsKept) {
    CapturedLog log;
    folder.Write("store.json", "half a fi");
    Store store;
    Open(store);
    EXPECT_TRUE(store.IsInitialized());
    EXPECT_TRUE(std::ranges::any_of(std::filesystem::directory_iterator(folder.path), [](const auto& file) {
        return file.path().filename().string().starts_with("store.json") && file.file_size() == 9;
    }));
}

TEST_F(DesktopTest, ReportsAreLinesForAPerson) {
    Single<DeviceClock>().Hold(DateTime::FromDate(2026, 3, 4, 10));
    auto& analytics = Single<Analytics>();
    for (int event = 0; event < 2; ++event) {
        analytics.SetUserProperty("max_stage", "503");
        analytics.LogEvent("mine", {});
    }
    EXPECT_EQ(Read("analytics.txt"),
              "2026-03-04 10:00:00 user property {\"max_stage\":\"503\"}\n"
              "2026-03-04 10:00:00 mine\n2026-03-04 10:00:00 mine\n");
    Single<Attribution>().SendAdRevenue({.monetizationNetwork = "net", .revenue = 0.5, .currency = "USD"});
    EXPECT_THAT(Read("attribution.txt"), testing::HasSubstr("\"revenue\":0.5"));
}

TEST_F(DesktopTest, ALongReportContinuesInANewFile) {
    folder.Write("analytics.txt", std::string(ReportFile::MAX_SIZE + 1, 'x'));
    auto& analytics = Single<Analytics>();
    analytics.LogEvent("last", {});
    analytics.LogEvent("first", {});
    EXPECT_THAT(Read("analytics.txt"), testing::EndsWith("first\n"));
    EXPECT_LT(Read("analytics.txt").size(), 100u);
    EXPECT_THAT(Read("analytics.txt.old"), testing::EndsWith("last\n"));
}

TEST_F(DesktopTest, ACrashLeavesAReport) {
    auto crash = [] {
        Single<CrashReports>().SetCollectionEnabled(true);
        std::raise(SIGABRT);
    };
    EXPECT_EXIT(crash(), testing::KilledBySignal(SIGABRT), "");
    EXPECT_THAT(Read("crash.txt"), testing::HasSubstr("gsignal"));
}

}
