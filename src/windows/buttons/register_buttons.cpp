#include "windows/buttons/ad_button_ui.h"
#include "windows/buttons/button_sheet_ui.h"
#include "windows/buttons/button_time_ui.h"
#include "windows/buttons/close_buttons.h"
#include "windows/buttons/hold_buttons.h"
#include "windows/buttons/menu_button_ui.h"
#include "windows/buttons/menu_expand_btn.h"
#include "windows/buttons/open_modal_button.h"
#include "windows/buttons/reroll_button_ui.h"
#include "windows/service/register_windows.h"

void RegisterButtons() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ButtonFace, BaseButtonUI, SpendButtonUI, AdButtonUI, ButtonTimeUI, RerollButtonUI,
                   ButtonHold, SpendButtonHoldUI, PressButtonUI, ButtonSheetUI, ButtonSheetFundingUI,
                   MenuButtonUI, OpenModalButton, CheatButton, MenuExpandBtn, SubMenu, CloseModalButtonUI,
                   CloseActivityButtonUI>();
}
