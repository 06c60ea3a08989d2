#pragma once
#include "base/log.h"
#include "core/text/color_utils.h"
#include "ui/extension.h"
#include "ui/label.h"

// The prices of something in several resources, each with the amount that the player has.
class MultipleResourcesTextUI : public Component {
public:
    std::vector<Part<Object>> goResources;
    std::vector<Part<Label>> txtResources;  // in the same order

    bool IsIndexValid(int index) const { return index >= 0 && index < std::ssize(goResources); }
    void ShowItems(std::span<const int> indexes) {
        for (int index = 0; IsIndexValid(index); ++index) {
            goResources[index]->SetActive(std::ranges::find(indexes, index) != indexes.end());
        }
    }
    void SetTextItem(int index, int current, int require) {
        if (!IsIndexValid(index)) return LogHelper::LogError("Invalid Resource index");
        TextExtension::SetTextPrice(*txtResources[index], current, require);
    }

    FIELDS(goResources, txtResources)
};
