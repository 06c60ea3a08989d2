#include "economy/store/iap_confirm_service.h"
#include "economy/store/iap_service.h"
#include "engine/preferences.h"
#include "player/save/player_auth_service.h"
#include "player/save/save_files.h"
#include "tests/captured_log.h"
#include "tests/full_disk.h"
#include "tests/player/player_fixture.h"

namespace {

// Sells gems. The preference "store" decides how a purchase ends.
class PurchaseTest : public PlayerTest {
public:
    PurchaseTest() : PlayerTest({RegisterStore}) {
        Single<Store>().ask = nullptr;
        IAPConfirmService::Join(IAPProductType::gem, {.CanBuy = [this](const auto&) { return canBuy; },
                                                      .Grant =
                                                          [this](const auto&) {
                                                              if (canGrant) AddGems();
                                                              return canGrant;
                                                          }});
        WorldMessenger::Sub<IAPSuccessMessage>([this](const IAPSuccessMessage& message) {
            bought.push_back(message.gameProductId);
        }).AddTo(subscriptions);
        Start();
        iap.Initialize();
        PassFrame();
    }
    static void AddGems() { PlayerService::MoneyService().AddMoney(MoneyType::gem, 80, true); }
    static int Gems() { return PlayerService::MoneyService().GetMoney(MoneyType::gem); }

    bool canBuy = true;
    bool canGrant = true;
    std::vector<std::string> bought;
    IAPService& iap = Single<IAPService>();
    Store& store = Single<Store>();
};

TEST_F(PurchaseTest, IsGrantedOnceHoweverOftenTheStoreReportsIt) {
    Buy("gem_1");
    EXPECT_EQ(Gems(), 80);
    EXPECT_THAT(bought, testing::ElementsAre("gem_1"));
    EXPECT_TRUE(store.Unconfirmed().empty());
    EXPECT_EQ(PlayerService::TrackingService().GetIapCount(), 1);

    // The purchase was saved, but the game ended before it told the store.
    folder.Write("store.json", R"([{"id": "sale-7", "productId": "gem_1"}])");
    PlayerService::TrackingService().AddSale("sale-7");
    store.Initialize({{"gem_1"}}, {.purchased = [&](const auto&) { iap.UpdateRealTime(1); }});
    PassFrame();
    EXPECT_EQ(Gems(), 80);
    EXPECT_TRUE(store.Unconfirmed().empty());

    // The purchase was paid, but the game ended before it granted anything.
    folder.Write("store.json", R"([{"id": "sale-8", "productId": "gem_1"}])");
    store.Initialize({{"gem_1"}}, {.purchased = [&](const auto&) { iap.UpdateRealTime(1); }});
    PassFrame();
    EXPECT_EQ(Gems(), 160);
    EXPECT_TRUE(store.Unconfirmed().empty());
}

TEST_F(PurchaseTest, OnlyAProductThatCanBeGrantedIsSoldAndOnlyOnceAtATime) {
    canBuy = false;
    Buy("gem_1");
    Buy("no_such_product");
    Buy("fund_relic");  // no feature in this test grants it
    canBuy = true;
    for (const char* answer : {"cancel", "fail"}) {
        Single<Preferences>().Set("store", answer);
        Buy("gem_1");
    }
    EXPECT_EQ(Gems(), 0);
    EXPECT_TRUE(store.Unconfirmed().empty());
    Single<Preferences>().Set("store", "");
    iap.Purchase("gem_1");
    iap.Purchase("gem_1");
    PassFrame();
    EXPECT_EQ(Gems(), 80);
}

TEST_F(PurchaseTest, APurchaseThatCannotBeGrantedWaitsForTheNextStart) {
    CapturedLog log;
    canGrant = false;
    Buy("gem_1");
    EXPECT_EQ(store.Unconfirmed().size(), 1u);
    EXPECT_TRUE(bought.empty());
    EXPECT_FALSE(log.lines.empty());
    canGrant = true;
    EXPECT_FALSE(iap.CanBuy("gem_1")) << "it is paid already";
    Live(2);
    EXPECT_EQ(Gems(), 0);
}

// The save may still be replaced, or lost in a power cut. Then the store must hand over the sale again.
TEST_F(PurchaseTest, IsConfirmedToTheStoreOnceTheSaveIsSafe) {
    PlayerService::PlayerAuthService().SetSelectedConflictData(false);
    Buy("gem_1");
    EXPECT_EQ(Gems(), 80);
    Live(2);
    EXPECT_EQ(store.Unconfirmed().size(), 1u);
    PlayerService::PlayerAuthService().SetSelectedConflictData(true);
    Live(2);
    EXPECT_EQ(Gems(), 80);
    EXPECT_TRUE(store.Unconfirmed().empty());
}

TEST_F(PurchaseTest, AFullDiskLosesNoSale) {
    CapturedLog log;
    folder.Write("store.json", R"([{"id": "sale-9", "productId": "gem_1"}])");
    int granted = 0;
    size_t unconfirmed = 0;
    {
        FullDisk full;  // the test itself cannot write its output either
        store.Initialize({{"gem_1"}}, {.purchased = [&](const auto&) { iap.UpdateRealTime(1); }});
        PassFrame();
        granted = Gems();
        unconfirmed = store.Unconfirmed().size();
    }
    EXPECT_EQ(granted, 80);
    EXPECT_EQ(unconfirmed, 1u);
    Live(3);
    EXPECT_EQ(Gems(), 80);
    EXPECT_TRUE(store.Unconfirmed().empty());
}

TEST_F(PurchaseTest, IsGrantedOnceIfTheConfirmationCannotBeSaved) {
    CapturedLog log;
    std::string sales = folder.path + "/store.json";
    folder.Write("store.json", R"([{"id": "sale-5", "productId": "gem_1"}])");
    store.Initialize({{"gem_1"}}, {.purchased = [&](const auto&) {
                         std::filesystem::remove(sales);
                         std::filesystem::create_directories(sales + "/in the way");
                         iap.UpdateRealTime(1);
                     }});
    PassFrame();
    EXPECT_EQ(Gems(), 80);
    EXPECT_TRUE(PlayerService::TrackingService().HasGranted("sale-5")) << "the store may hand it over again";
    std::filesystem::remove_all(sales);
    Live(2);
    EXPECT_EQ(Gems(), 80);
    EXPECT_TRUE(store.Unconfirmed().empty());
}

TEST_F(PurchaseTest, PricesComeFromTheStoreOrTheTable) {
    EXPECT_EQ(IAPHelper::GetPrice("gem_2"), "$4.99");
    EXPECT_EQ(IAPHelper::GetPrice("no_such_product"), "");
    EXPECT_EQ(iap.GetBasePriceFromCsv("no_such_product"), -1);
    store.Initialize({{"gem_1", false, "0.89 €"}, {"gem_2", true, "4.49 €"}}, {});
    PassFrame();
    EXPECT_EQ(IAPHelper::GetPrice("gem_1"), "$0.99") << "the store does not sell it now";
    EXPECT_EQ(IAPHelper::GetPrice("gem_2"), "4.49 €");
}

}
