#include "game/windows/buttons/ad_button_ui.h"
#include "game/windows/buttons/button_sheet_ui.h"
#include "game/windows/buttons/button_time_ui.h"
#include "game/windows/buttons/close_buttons.h"
#include "game/windows/buttons/hold_buttons.h"
#include "game/windows/buttons/icon_hero_button_ui.h"
#include "game/windows/buttons/menu_button_ui.h"
#include "game/windows/buttons/menu_expand_btn.h"
#include "game/windows/buttons/open_modal_button.h"
#include "game/windows/buttons/reroll_button_ui.h"
#include "game/windows/register_windows.h"

void RegisterButtons() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ButtonFace>("ButtonFace");
    types.Register<BaseButtonUI>("BaseButtonUI");
    types.Register<SpendButtonUI>("SpendButtonUI");
    types.Register<AdButtonUI>("AdButtonUI");
    types.Register<ButtonTimeUI>("ButtonTimeUI");
    types.Register<RerollButtonUI>("RerollButtonUI");
    types.Register<ButtonHold>("ButtonHold");
    types.Register<SpendButtonHoldUI>("SpendButtonHoldUI");
    types.Register<PressButtonUI>("PressButtonUI");
    types.Register<ButtonSheetUI>("ButtonSheetUI");
    types.Register<ButtonSheetFundingUI>("ButtonSheetFundingUI");
    types.Register<MenuButtonUI>("MenuButtonUI");
    types.Register<OpenModalButton>("OpenModalButton");
    types.Register<CheatButton>("CheatButton");
    types.Register<MenuExpandBtn>("MenuExpandBtn");
    types.Register<SubMenu>("SubMenu");
    types.Register<IconHeroButtonUI>("IconHeroButtonUI");
    types.Register<CloseModalButtonUI>("CloseModalButtonUI");
    types.Register<CloseActivityButtonUI>("CloseActivityButtonUI");
}
