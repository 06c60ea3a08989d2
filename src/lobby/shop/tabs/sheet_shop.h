#pragma once
#include "lobby/shop/chests/shop_item_chest.h"
#include "lobby/shop/tabs/sheet_shop_tab.h"
#include "windows/sheets/sheet_menu_bar_controller.h"
#include "windows/sheets/tab_sheet.h"

// The shop, with its own tabs. Its argument is what the player was sent to.
class SheetShop : public CurrencySheet {
public:
    Part<SheetMenuBarController> sheetMenuBarController;

    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;

    FIELDS_BEYOND(CurrencySheet, sheetMenuBarController)

private:
    Task<> GoToSheet(SheetType sheetType, Args args);
};

// The tab of the chests, to which new players are led.
class SheetShopChest : public SheetShopTab {
public:
    Part<ShopItemChest> sliverChest;

    const UiRect& ChestSliverPos() const { return *sliverChest->GetObject().Find<UiRect>(); }
    const UiRect& BtnChestSliver() const { return *sliverChest->openNormalBtn->GetObject().Find<UiRect>(); }
    Task<> ScrollToGear();  // until it stands still

    FIELDS_BEYOND(SheetShopTab, sliverChest)
};
