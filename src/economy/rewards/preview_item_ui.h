#pragma once
#include "ui/button.h"
#include "words/resource_item.h"

// A button that explains an item.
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
