#pragma once
#include "lobby/shop/chests/shop_item_chest.h"
#include "lobby/shop/tabs/sheet_shop_tab.h"
#include "windows/sheets/sheet_menu_bar_controller.h"
#include "windows/sheets/tab_sheet.h"

// The shop and its tabs. The argument is the section to show.
class SheetShop : public CurrencySheet {
public:
    Part<SheetMenuBarController> sheetMenuBarController;

    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;

    FIELDS_BEYOND(CurrencySheet, sheetMenuBarController)

private:
    Task<> GoToSheet(SheetType sheetType, Args args);
};

// The tab with the chests. A lesson leads new players here.
class SheetShopChest : public SheetShopTab {
public:
    Part<ShopItemChest> sliverChest;

    const UiRect& ChestSliverPos() const { return *sliverChest->GetObject().Find<UiRect>(); }
    const UiRect& BtnChestSliver() const { return *sliverChest->openNormalBtn->GetObject().Find<UiRect>(); }
    Task<> ScrollToGear();  // returns when the view has stopped

    FIELDS_BEYOND(SheetShopTab, sliverChest)
};
