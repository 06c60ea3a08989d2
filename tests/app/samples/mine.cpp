#include "base/random.h"
#include "economy/money/money_service.h"
#include "lobby/mine/modal_mine.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// The player has dug for a while and has found a larger chest.
void Dig(int axes) {
    constexpr int everythingIsOpen = 30;
    PlayerService::CampaignService().CheatLevelMaxCampaign(everythingIsOpen);
    MineService& mine = PlayerService::MineService();
    Single<Random>().Seed(12);
    PlayerService::MoneyService().SetMoney(MoneyType::mine_axe, 500);
    auto findChest = [&] {
        for (const Array2DIndex& cell : mine.GetIndexesOwnChest()) mine.OnClickWeb(cell);
    };
    findChest();
    while (mine.GetChestConfig().chestSizeX != 2) {
        mine.ClaimChestReward();
        mine.UnlockNewRoom();
        findChest();
    }
    for (int row = 0; row < MineConstant::ROW; ++row) {
        for (int column = row % 2; column < MineConstant::COLUMN; column += 2) mine.OnClickWeb({row, column});
    }
    PlayerService::MoneyService().SetMoney(MoneyType::mine_axe, axes);
}

void Open(int axes) {
    Dig(axes);
    UIService::OpenModalAsync(ModalType::modal_mine).Forget();
}

Task<> OpenChest() {
    Open(18);
    co_await RealSeconds(0.5);
    auto* window = UIService::GetModal<ModalMine>(ModalType::modal_mine);
    if (!window) co_return;
    Handle<OpenChestUI> chest(*window->_openChestUI);
    chest->InitData({true, false, true, false}, ResourceRarity::uncommon, "chest_spine_gold_SkeletonData",
                    [] {});
    for (int tap = 0; tap < 3 && chest; ++tap) {
        chest->button->Click({});
        co_await RealSeconds(tap < 2 ? 1.1 : 0.2);
    }
}

const AddSamples mine({
    {"modal_mine", [] { Open(18); }},
    {"modal_mine_video", [] { Open(0); }},
    {"modal_mine_chest", [] { OpenChest().Forget(); }, 3.2, {"chest_opener"}},  // the chest covers the mine
    {"modal_mine_instruction", [] { UIService::OpenModalAsync(ModalType::modal_mine_instruction).Forget(); }},
});

}
