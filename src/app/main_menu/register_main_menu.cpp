#include "app/main_menu/screen_main_menu.h"
#include "app/main_menu/sheet_campaign_ui.h"

void RegisterMainMenu() { Single<ComponentTypes>().Register<ScreenMainMenu, SheetCampaignUI>(); }
