#include "windows/service/register_windows.h"
#include "windows/sheets/sheet_main_menu_controller.h"
#include "windows/sheets/sheet_menu_bar_controller.h"
#include "windows/sheets/tab_sheet.h"

void RegisterSheets() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<SheetMainMenuController, SheetMenuBarController, SheetTransitionAnimationBehaviour>();
}
