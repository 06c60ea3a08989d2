#include "base/random.h"
#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "economy/money/money_service.h"
#include "economy/vip_card/vip_card_service.h"
#include "engine/frame_loop.h"
#include "lobby/mine/mine_service.h"

// Measures the mine while it digs by itself through three floors.
std::vector<Measure> MeasureMine() {
    constexpr double frame = 1 / 60.0;
    constexpr int floors = 3;
    QuietGame quiet;
    PlayedGame& game = quiet.game;
    PlayerService::CampaignService().CheatLevelMaxCampaign(24);
    PlayerService::VipCardService().BuyVipCard(VipCardType::mine);
    game.Pass(30);
    game.LeaveWindows();
    PlayerService::MoneyService().SetMoney(MoneyType::mine_axe, 1000);
    Single<Random>().Seed(1);
    UIService::OpenModalAsync(ModalType::modal_mine).Forget();
    const MineService& mine = PlayerService::MineService();
    if (!game.PassUntil([&] { return mine.IsAuto() || (game.Tap("modal_mine/auto"), false); })) {
        throw std::runtime_error("the mine does not dig by itself");
    }
    int frames = 0;
    double seconds = CpuSeconds([&] {
        FrameLoop& loop = Single<FrameLoop>();
        for (int last = mine.GetCurrentFloor() + floors; mine.IsAuto() && mine.GetCurrentFloor() < last;
             ++frames) {
            loop.isWatched = false;
            Single<DeviceClock>().Advance(frame);
            loop.Run(frame);
        }
    });
    return {{"mine_auto_us", seconds / frames * 1e6, 100, "us"}};
}
