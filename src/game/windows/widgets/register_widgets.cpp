#include "game/windows/register_windows.h"
#include "game/windows/widgets/base_toggle_ui.h"
#include "game/windows/widgets/clickable_text.h"
#include "game/windows/widgets/multiple_resources_text_ui.h"
#include "game/windows/widgets/rate_details_ui.h"
#include "game/windows/widgets/stat_info_ui.h"
#include "game/windows/widgets/time_remain_ui.h"

void RegisterWidgets() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<StatInfoUI, TimeRemainUI, ClickableText, BaseToggleUI, MultipleResourcesTextUI, RateUI,
                   RateDetailsUI>();
}
