#include "growth/traits/sheet_trait_ui.h"

#include "core/text/localize_service.h"
#include "growth/traits/trait_windows.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_messages.h"
#include "windows/service/ui_service.h"

namespace {

TraitService& Traits() { return PlayerService::TraitService(); }

void AskFirst(std::function<void()> onYes) {
    if (!Traits().HasTraitTierSUnlocked(TraitRarity::S)) return onYes();
    UIService::OpenModalPopupWarning(std::move(onYes),
                                     Localized(LocalizeConstant::HAVE_TRAIT_HIGHER_RANK_SURE_TO_RESET))
        .Forget();
}

void SayWhy(LogicCode code) {
    if (code == LogicCode::NOT_ENOUGH_RESOURCES) {
        UIService::OpenActivityNotEnoughResource(MoneyType::trait);
    } else {
        UIService::ShowLogicCodePopup(ToNumber(code));
    }
}

}

void SheetTraitUI::Created() {
    auto open = [](ModalType window) { return [window] { UIService::OpenModalAsync(window).Forget(); }; };
    synergyBtn->onClick.Listen(*this, open(ModalType::modal_trait_synergy));
    traitInfoBtn->onClick.Listen(*this, open(ModalType::modal_trait_info));
    changeTraitBtn->onClick.Listen(*this, [this] { OnClickChange(); });
    autoChangeTraitBtn->onClick.Listen(*this, [this] { OnClickAutoChange(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type != MoneyType::trait) return;
        ShowCost();
        ShowAutoButton();
    });
}

void SheetTraitUI::Disabled() { Traits().AutoChange = false; }

Task<> SheetTraitUI::Initialize(const Args&) {
    changeTraitBtn->SetMoneyIcon(MoneyType::trait);
    co_return;
}

void SheetTraitUI::WillEnter(const Args&) {
    Traits().AutoChange = false;
    ReloadAllRow();
}

void SheetTraitUI::ReloadAllRow() {
    synergyBuffUIController->ShowSynergy();
    ShowCost();
    ShowAutoButton();
    if (_rows.All().empty()) {
        CreateRows();
    } else {
        for (TraitRowUI* row : _rows.All()) row->ReloadData();
    }
    emptyObj->SetActive(_rows.All().empty());
}

void SheetTraitUI::CreateRows() {
    std::vector<int> slots;
    for (const auto& [slot, trait] : Traits().GetAllTraits()) {
        if (trait) slots.push_back(slot);
    }
    _rows.Fill(slots, *traitRowUI, *parentRec, [this](TraitRowUI& row, int slot) {
        row.Initialize(slot,
                       [this](TraitRowUI& clickedRow, int clicked) { OnClickRow(clickedRow, clicked); });
    });
}

void SheetTraitUI::ShowCost() {
    int locked = 0;
    int cost = Traits().GetTraitCost(locked);
    bool isEnough = PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::trait, cost);
    bool canChange = isEnough && locked < TraitConstant::TRAIT_SLOT_MAX;
    changeTraitBtn->SetData(cost, canChange, !isEnough);
    notiChangeBtn->SetActive(canChange);
}

void SheetTraitUI::ShowAutoButton() {
    int cost = 0;
    autoChangeTraitBtn->SetButtonName(Localized(Traits().AutoChange ? "stop" : "auto_change"));
    autoChangeTraitBtn->SetSprite(Traits().CanChangeTrait(cost).LogicCode == LogicCode::SUCCESS);
}

void SheetTraitUI::OnClickRow(TraitRowUI& row, int slot) {
    Traits().ChangeLockTraitStatus(slot);
    const PlayerTrait* trait = Traits().GetTraitInSlot(slot);
    row.SetLockUI(trait && trait->TraitLocked);
    ShowCost();
    ShowAutoButton();
}

void SheetTraitUI::OnClickChange() {
    AskFirst([sheet = Handle<SheetTraitUI>(this)] {
        if (sheet) sheet->ChangeTrait();
    });
}

void SheetTraitUI::ChangeTrait() {
    LogicCode code = Traits().ChangeTrait().LogicCode;
    if (code != LogicCode::SUCCESS) return SayWhy(code);
    ReloadAllRow();
}

void SheetTraitUI::OnClickAutoChange() {
    int cost = 0;
    LogicCode code = Traits().CanChangeTrait(cost).LogicCode;
    if (code != LogicCode::SUCCESS) return SayWhy(code);
    if (std::exchange(Traits().AutoChange, false)) return;
    AskFirst([sheet = Handle<SheetTraitUI>(this)] {
        if (sheet) sheet->OpenAutoChange();
    });
}

void SheetTraitUI::OpenAutoChange() {
    ModalTraitAutoChangeData data{.onYesClick = [sheet = Handle<SheetTraitUI>(this)](TraitRarity rarity) {
        if (sheet) sheet->StartAutoChange(rarity);
    }};
    UIService::OpenModalAsync(ModalType::modal_trait_auto_change, Args(std::move(data))).Forget();
}

void SheetTraitUI::StartAutoChange(TraitRarity rarity) {
    if (!GetObject().IsActive()) return;
    Traits().AutoChange = true;
    auto reload = [this] { ReloadAllRow(); };
    Traits().AutoChangeTrait(reload, reload, rarity, Life()).Forget();
}

// ---- tabs ----

void SkillTabsUI::Created() {
    Initialize();
    Uncover();
    WorldMessenger::Listen<UnlockNewFeatureMessage>(*this, &SkillTabsUI::Enabled);
    WorldMessenger::Listen<SheetOpenedMessage>(*this, [this](const SheetOpenedMessage& message) {
        if (skills && message.SheetType == SheetType::sheet_trait) skills->SetActive(false);
    });
}

void SkillTabsUI::Enabled() {
    tabs->SetActive(PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::trait));
}

void SkillTabsUI::HandleClickSheetBtn(ButtonSheetUI& button, Args args) {
    if (button.sheetType != SheetType::sheet_skill) {
        return SheetMenuBarController::HandleClickSheetBtn(button, std::move(args));
    }
    Uncover();
    WorldMessenger::Pub(SheetOpenedMessage{SheetType::sheet_skill});
}

void SkillTabsUI::Uncover() {
    for (auto& button : buttons) button->SetStateButton(button->sheetType == SheetType::sheet_skill);
    if (skills) skills->SetActive(true);
    container->Hide(false).Forget();
}
