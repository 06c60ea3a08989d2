#include "economy/rewards/preview_item_ui.h"

#include "economy/rewards/preview_service.h"

void PreviewItemUI::Started() {
    btnShowPreview->onClick.Listen(*this, [this] { ShowPreview(); });
}

void PreviewItemUI::ShowPreview() const {
    PreviewService::ShowPreview(_resourceItem.ToResourceItem(), *btnShowPreview->GetObject().Find<UiRect>());
}
