#include "economy/rewards/activity_preview_item.h"
#include "economy/rewards/preview_item_ui.h"
#include "windows/service/register_windows.h"

void RegisterPreview() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ActivityPreviewItem, PreviewItemUI>();
}
