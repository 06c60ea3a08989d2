#include "lobby/shop/chests/panel_chest_special.h"

#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/money/money_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "windows/service/ui_service.h"

namespace {

const ChestSpecialConfigCsv& Config() { return Shop().Config().chestSpecialConfig; }
const MoneyService& Money() { return PlayerService::MoneyService(); }
bool CanSaleBegin() { return PlayerService::EndlessSaleService().CanActiveEndlessPack(EndlessType::gear); }

void SetGemPrice(SpendButtonUI& button, int gems) {
    button.SetMoneyIcon(MoneyType::gem);
    button.SetData(gems, true, !Money().IsHaveEnoughMoney(MoneyType::gem, gems));
}

}

void PanelChestSpecial::Created() {
    btn1->onClick.Listen(*this, [this] { OpenForKeys(1); });
    btn10->onClick.Listen(*this, [this] { OpenForKeys(_x10Roll); });
    btnGem1->onClick.Listen(*this, [this] { OpenForGems(1, Config().gemSpendOpen1); });
    btnGem10->onClick.Listen(*this, [this] { OpenForGems(10, Config().gemSpendOpen10); });
    btnInfo->onClick.Listen(
        *this, [] { UIService::OpenModalAsync(ModalType::modal_chest_rate_info, Args(true)).Forget(); });
    btnClaim->onClick.Listen(*this,
                             [] { UIService::OpenModalAsync(ModalType::modal_special_chest_pick).Forget(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::special_key || change.Type == MoneyType::gem) UpdateKeyUI();
    });
    WorldMessenger::Listen<ShopOpenSpecialChestMessage>(*this, [this] { UpdateCounters(); });
}

void PanelChestSpecial::Enabled() {
    UpdateKeyUI();
    UpdateCounters();
}

void PanelChestSpecial::UpdateKeyUI() {
    constexpr int most = 10;
    int keys = Money().GetMoney(MoneyType::special_key);
    _x10Roll = std::clamp(keys, 1, most);
    auto show = [keys](SpendButtonUI& forKeys, SpendButtonUI& forGems, int numberOpen, bool hasKeys) {
        forKeys.GetObject().SetActive(hasKeys);
        forGems.GetObject().SetActive(!hasKeys);
        forKeys.SetMoneyIcon(MoneyType::special_key);
        forKeys.SetData(fmt::format("{}/{}", UtilityGame::ToSuffixString(keys, false), numberOpen), true,
                        false);
    };
    show(*btn1, *btnGem1, 1, keys > 0);
    show(*btn10, *btnGem10, _x10Roll, keys > 1);
    btn1->SetButtonName(Localized("open") + " 1");
    btnGem1->SetButtonName(Localized("open") + " 1");
    btn10->SetButtonName(fmt::format("{} {}", Localized("open"), _x10Roll));
    btnGem10->SetButtonName(fmt::format("{} {}", Localized("open"), most));
    SetGemPrice(*btnGem1, Config().gemSpendOpen1);
    SetGemPrice(*btnGem10, Config().gemSpendOpen10);
}

void PanelChestSpecial::UpdateCounters() {
    int meter = Shop().GetGuaranteeSpecialCount(), full = Config().guaranteeSpecial;
    sliderValue->SetText(fmt::format("{}/{}", meter, full));
    slider->SetValue(std::min(static_cast<float>(meter) / static_cast<float>(full), 1.0f));
    btnClaim->SetInteractable(meter >= full);
    pityLegendRateTxt->SetText(
        Localized("pity_legend_chest_rate", Shop().GetPityLegendCount(), Config().pityLegend));
    pitySpecialRateTxt->SetText(
        Localized("pity_special_chest_rate", Shop().GetPitySpecialCount(), Config().pitySpecial));
}

void PanelChestSpecial::OpenForKeys(int numberOpen) {
    bool canSaleBegin = CanSaleBegin();
    if (!Shop().OpenSpecialChest(numberOpen, MoneyType::special_key, 1)) return;
    if (!canSaleBegin) ShopService::CheckCanOpenChest(ChestType::SILVER, true, false);
}

void PanelChestSpecial::OpenForGems(int numberOpen, int gems) {
    if (Money().IsHaveEnoughMoney(MoneyType::gem, gems)) {
        bool canSaleBegin = CanSaleBegin();
        if (!Shop().OpenSpecialChest(numberOpen, MoneyType::gem, gems / numberOpen) || canSaleBegin) return;
    } else {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
    }
    ShopService::CheckCanOpenChest(ChestType::SILVER, true, true);
}
