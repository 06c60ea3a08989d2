#include "app/main_menu/land_picture.h"
#include "app/main_menu/screen_main_menu.h"
#include "app/main_menu/sheet_campaign_ui.h"

void RegisterMainMenu() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ScreenMainMenu, SheetCampaignUI, LandPicture>();
    types.Register<WaveRewardUI, WaveRewardPanelUI, WaveRewardItem>();
}
