#include "game/windows/buttons/close_buttons.h"
#include "game/windows/buttons/menu_button_ui.h"
#include "game/windows/buttons/spend_button_ui.h"
#include "game/windows/register_windows.h"

void RegisterButtons() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<BaseButtonUI>("BaseButtonUI");
    types.Register<SpendButtonUI>("SpendButtonUI");
    types.Register<MenuButtonUI>("MenuButtonUI");
    types.Register<CloseModalButtonUI>("CloseModalButtonUI");
    types.Register<CloseActivityButtonUI>("CloseActivityButtonUI");
}
