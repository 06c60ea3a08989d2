#include "game/windows/preview/activity_preview_item.h"
#include "game/windows/preview/preview_item_ui.h"
#include "game/windows/register_windows.h"

void RegisterPreview() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ActivityPreviewItem, PreviewItemUI>();
}
