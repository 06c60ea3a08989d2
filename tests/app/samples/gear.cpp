#include "economy/money/money_service.h"
#include "growth/gear/billet_item_ui.h"
#include "growth/gear/billet_service.h"
#include "growth/gear/gear_item_ui.h"
#include "growth/gear/gear_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// The player owns some gear of each kind and has equipped the best.
void OwnGear() {
    GearService& gear = PlayerService::GearService();
    if (gear.HadGear()) return;
    constexpr int untilAllTabsOpen = 4;
    PlayerService::CampaignService().CheatLevelMaxCampaign(untilAllTabsOpen);
    for (int index = 0; index < 60; ++index) {
        auto gearType = static_cast<GearType>(index % 4);
        auto rarity = static_cast<GearRarity>(index * 5 / 3 % 7);
        gear.EarnGear(1 + index % 7, rarity, index % (gear.GetRarityCap(rarity) + 1), gearType);
    }
    gear.QuickEquip();
    for (int money = 5; money <= 8; ++money) {
        PlayerService::MoneyService().SetMoney(static_cast<MoneyType>(money), 8 * money);
    }
    PlayerService::MoneyService().SetMoney(MoneyType::enhance_stone, 2460);
    PlayerService::BilletService().EarnBillet(GearRarity::exotic, GearType::armor, 3);
    PlayerService::BilletService().EarnBillet(GearRarity::mythic, GearType::armor, 2);
    PlayerService::BilletService().EarnBillet(GearRarity::legendary, GearType::helmet, 4);
    PlayerService::BilletService().EarnBillet(GearRarity::legendary, GearType::charm, 3);
    PlayerService::BilletService().EarnBillet(GearRarity::legendary, GearType::spell_book, 1);
    PlayerService::BilletService().EarnBillet(GearRarity::legendary, GearType::armor, 6);
}

WindowSample Modal(ModalType type, std::function<Args()> args) {
    return {ToText(type), [=] {
                OwnGear();
                UIService::OpenModalAsync(type, args()).Forget();
            }};
}
OwnedGear Worn() {
    GearService& gear = PlayerService::GearService();
    if (!gear.GetEquippedGear(GearType::armor)) {
        gear.EarnGear(1, GearRarity::common, 0, GearType::armor);
        gear.QuickEquip();
    }
    return gear.GetEquippedGear(GearType::armor);
}

// Chooses one piece and puts ingots beside it.
Task<> FillCombine() {
    constexpr double untilOpen = 0.8, untilLanded = 0.4;
    constexpr size_t piece = 12;
    OwnGear();
    UIService::OpenModalAsync(ModalType::modal_gear_combine).Forget();
    co_await RealSeconds(untilOpen);
    Object* window = Single<Scene>().Root().FindObject("modal_gear_combine");
    if (!window) co_return;  // a tap has closed the window meanwhile
    auto isShown = [](const auto* cell) { return cell->GetObject().IsActive(); };
    auto pieces = window->FindObject("owned")->FindAll<GearItemUI>();
    std::erase_if(pieces, std::not_fn(isShown));
    if (pieces.size() > piece) pieces[piece]->OnGearItemClicked();
    co_await RealSeconds(untilLanded, LifeHandle(window));
    auto stacks = window->FindObject("stacks")->FindAll<BilletItemUI>();
    auto first = std::ranges::find_if(stacks, isShown);
    if (first != stacks.end()) (*first)->button->onClick.Raise();
}

const AddSamples gear({
    {"sheet_equipment",
     [] {
         OwnGear();
         WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_equipment});
     },
     1.5},
    Modal(ModalType::modal_gear_detail, [] { return Args(Worn()); }),
    Modal(ModalType::modal_gear_combine, [] { return Args(); }),
    {"modal_gear_combine_filled", [] { FillCombine().Forget(); }, 2},
    Modal(ModalType::modal_gear_info, [] { return Args(Worn()->ToGearData()); }),
    Modal(ModalType::modal_list_gear, [] { return Args(GearType::charm); }),
    Modal(ModalType::modal_gear_recycle, [] { return Args(Worn()); }),
});

}
