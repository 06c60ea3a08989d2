#include "windows/service/register_windows.h"
#include "windows/widgets/base_toggle_ui.h"
#include "windows/widgets/clickable_text.h"
#include "windows/widgets/multiple_resources_text_ui.h"
#include "windows/widgets/rate_details_ui.h"
#include "windows/widgets/time_remain_ui.h"

void RegisterWidgets() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<TimeRemainUI, ClickableText, BaseToggleUI, MultipleResourcesTextUI, RateUI,
                   RateDetailsUI>();
}
