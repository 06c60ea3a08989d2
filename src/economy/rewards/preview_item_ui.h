#pragma once
#include "ui/button.h"
#include "words/resource_item.h"

// A button that shows what one thing is.
class PreviewItemUI : public Component {
public:
    Part<Button> btnShowPreview;

    void SetData(const ResourceItemCsv& resourceItem) { _resourceItem = resourceItem; }
    void Started() override;

    FIELDS(btnShowPreview, _resourceItem)

private:
    void ShowPreview() const;

    ResourceItemCsv _resourceItem;
};
