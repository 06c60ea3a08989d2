#pragma once
#include "words/resource_item.h"
#include "ui/button.h"

// A button that shows what one thing is.
class PreviewItemUI : public Component {
public:
    Part<Button> btnShowPreview;

    void SetData(const ResourceItemCsv& resourceItem) { _resourceItem = resourceItem; }
    void Started() override;

    template <class F>
    void Fields(F& f) {
        f(btnShowPreview, "btnShowPreview");
        f(_resourceItem, "_resourceItem");
    }

private:
    void ShowPreview() const;

    ResourceItemCsv _resourceItem;
};
