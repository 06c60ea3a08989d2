#pragma once
#include "app/main_menu/sheet_main_menu_controller.h"
#include "base/messenger.h"
#include "game/windows/ui_messages.h"

// The home of the game between battles: the bottom bar and its sheets.
class ScreenMainMenu : public ScreenView {
public:
    Part<SheetMainMenuController> _sheetMainMenuController;

    // An argument names a sheet to open after the campaign's.
    Task<> Initialize(const Args& args) override;
    void Cleanup() override { UnsubscribeAll(_subscriptions); }

    Task<> GoToMainMenuSheet(SheetType sheetType);
    Task<> GoToShopSheet(SheetType sheetType, ShopTarget shopTarget);

    template <class F>
    void Fields(F& f) {
        f(_sheetMainMenuController, "_sheetMainMenuController");
    }

private:
    void Listen();

    Subscriptions _subscriptions;
};
