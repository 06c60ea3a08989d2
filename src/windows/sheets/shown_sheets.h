#pragma once
#include "engine/template.h"
#include "ui/navigation/containers.h"
#include "windows/service/window_types.h"
#include "words/tutorial_types.h"

// The sheets of one bar. Each one is created when it is first opened, and then kept.
class ShownSheets {
public:
    bool IsActive(const SheetContainer& container, SheetType type) const {
        auto id = _ids.find(type);
        return id != _ids.end() && id->second == container.ActiveSheetId();
    }
    // True if the sheet is active and no other tab of an outer window covers it.
    bool IsVisible(const SheetContainer& container, SheetType type) const {
        return IsActive(container, type) && container.ActiveSheet()->GetObject().IsActive();
    }

    Task<> Show(SheetContainer& container, SheetType type, Args args, bool playAnimation) {
        if (!_ids.contains(type)) {
            int id = co_await container.Register(ToText(type));
            _ids[type] = id;
        }
        co_await container.Show(_ids[type], std::move(args), playAnimation);
    }

private:
    std::map<SheetType, int> _ids;  // in the container
};

// Where a tutorial's hand points to a button. Left of the button at the left edge there is no room for it.
struct ButtonPosition {
    ButtonPosition(const Component* button, bool isLeftmost)
        : rect(button ? button->GetObject().Find<UiRect>() : nullptr),
          hand(isLeftmost ? TutorialHandDirection::left_down : TutorialHandDirection::right_down) {}

    UiRect* rect;  // null if there is no such button
    TutorialHandDirection hand;
};

// Returns the first button for this sheet, or null.
template <class SheetButton>
SheetButton* FindSheetButton(const std::vector<Part<SheetButton>>& buttons, SheetType type) {
    auto found = std::ranges::find_if(buttons, [&](const auto& button) { return button->sheetType == type; });
    return found == buttons.end() ? nullptr : found->Get();
}
