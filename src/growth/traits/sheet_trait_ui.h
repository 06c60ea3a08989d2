#pragma once
#include "economy/money/currency_ui.h"
#include "growth/traits/trait_row_ui.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/spend_button_ui.h"
#include "windows/sheets/sheet_menu_bar_controller.h"

// The player's five traits. The player can lock them, draw new ones, or draw until a good one appears.
class SheetTraitUI : public SheetView {
public:
    Part<Object> parentRec;
    Part<TraitRowUI> traitRowUI;
    Part<SynergyBuffUIController> synergyBuffUIController;
    Part<Object> emptyObj;
    Part<BaseButtonUI> synergyBtn;
    Part<BaseButtonUI> traitInfoBtn;
    Part<SpendButtonUI> changeTraitBtn;
    Part<Object> notiChangeBtn;
    Part<BaseButtonUI> autoChangeTraitBtn;
    Part<CurrencyUI> moneyTrait;
    Part<UiRect> posShowSynergyEffect;  // the tutorial points to it

    void Created() override;
    void Disabled() override;  // also called when another main sheet is shown
    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;

    // The tutorial points to these, too.
    UiRect* PosBtnSynergy() const { return synergyBtn->GetObject().Find<UiRect>(); }
    UiRect* PosBtnChange() const { return changeTraitBtn->GetObject().Find<UiRect>(); }
    TraitRowUI* GetTraitRowTut() const { return _rows.All().empty() ? nullptr : _rows.All().front(); }

    FIELDS(parentRec, traitRowUI, synergyBuffUIController, emptyObj, synergyBtn, traitInfoBtn, changeTraitBtn,
           notiChangeBtn, autoChangeTraitBtn, moneyTrait, posShowSynergyEffect)

private:
    void ReloadAllRow();
    void CreateRows();
    void ShowCost();
    void ShowAutoButton();
    void OnClickRow(TraitRowUI& row, int slot);
    void OnClickChange();
    void ChangeTrait();
    void OnClickAutoChange();
    void OpenAutoChange();
    void StartAutoChange(TraitRarity rarity);

    WidgetList<TraitRowUI> _rows;
};

// The tabs above the skills. They appear when traits are unlocked. The layout of the skill sheet has them as
// its last child, as the shared piece "skill_tabs", beside its own content "skills". The tab of the skills
// only makes that content visible again.
class SkillTabsUI : public SheetMenuBarController {
public:
    Part<Object> tabs;
    OptionalPart<Object> skills;

    void Created() override;
    void Enabled() override;
    void HandleClickSheetBtn(ButtonSheetUI& button, Args args) override;

    FIELDS_BEYOND(SheetMenuBarController, tabs, skills)

private:
    void Uncover();
};
