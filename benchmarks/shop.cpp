#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "economy/money/money_service.h"
#include "economy/store/iap_service.h"
#include "lobby/shop/shop_service.h"
#include "platform/store.h"
#include "ui/scroll_view.h"

namespace {

// Returns the time from the tap on a tab to the end of the first frame that shows it. Takes the slowest of
// the four tabs, on their second visit.
double OpenTabs(PlayedGame& game) {
    double slowest = 0;
    for (int round = 0; round < 2; ++round) {
        slowest = 0;
        for (const char* tab : {"packs_tab", "heroes_tab", "gems_tab", "chests_tab"}) {
            slowest = std::max(slowest, CpuSeconds([&] {
                                   game.Tap(std::string("sheet_shop/") + tab);
                                   game.PassFrame();
                               }));
            game.Pass(1);
        }
    }
    return slowest;
}

double ScrollPacks(PlayedGame& game) {
    constexpr int frames = 300;
    game.Tap("sheet_shop/packs_tab");
    game.Pass(1);
    game.isWatched = false;
    auto* scroll = PlayedGame::Find("sheet_shop_bundle/scroll")->Find<ScrollView>();
    int frame = 0;
    double seconds = MedianCpuSeconds(frames, [&] {
        scroll->SetVerticalPosition(static_cast<float>(frames - frame++) / frames);
        Single<FrameLoop>().Run(1 / 60.0);
    });
    game.isWatched = true;
    return seconds;
}

}

std::vector<Measure> MeasureShop() {
    constexpr int runs = 15;
    QuietGame quiet;
    PlayedGame& game = quiet.game;
    PlayerService::CampaignService().CheatLevelMaxCampaign(16);
    game.PassUntil(PlayedGame::CanTouchMainScreen, 60);
    ShopService& shop = PlayerService::ShopService();
    for (const auto& [pack, config] : shop.Config().GetBundlePacksDuration()) {
        WorldMessenger::Pub(ShopUnlockPackMessage{pack});
    }
    WorldMessenger::Pub(GoToShopSheetMessage{SheetType::sheet_shop, ShopTarget::GEAR});
    game.Pass(2);
    double open = OpenTabs(game), scroll = ScrollPacks(game);
    double tick = MedianCpuSeconds(runs, [&] { shop.UpdateRealTime(1); });

    Single<Store>().ask = nullptr;
    auto rest = [&] {
        game.Pass(2);
        game.LeaveWindows();
    };
    std::vector<double> chests, purchases;
    for (int run = 0; run < runs; ++run) {
        PlayerService::MoneyService().SetMoney(MoneyType::gold_key, 10);
        chests.push_back(CpuSeconds([&] { shop.OpenChest(ChestType::GOLD); }));
        rest();
        game.isWatched = false;
        purchases.push_back(CpuSeconds([&] {
            Single<IAPService>().Purchase("gem_1");
            game.PassFrame();
        }));
        game.isWatched = true;
        rest();
    }
    auto median = [](std::vector<double>& times) {
        std::ranges::nth_element(times, times.begin() + runs / 2);
        return times[runs / 2];
    };
    return {{"shop_open_ms", open * 1e3, 20, "ms"},
            {"shop_scroll_us", scroll * 1e6, 200, "us"},
            {"chest_10_ms", median(chests) * 1e3, 10, "ms"},
            {"purchase_ms", median(purchases) * 1e3, 60, "ms"},
            {"shop_tick_us", tick * 1e6, 20, "us"}};
}
