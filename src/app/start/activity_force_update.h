#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

struct ForceUpdateData {
    std::string oldVersion;
    std::string newVersion;
};

// Tells the player that this version is too old. The only way out is the store.
class ActivityForceUpdate : public ActivityView {
public:
    Part<BaseButtonUI> buttonYes;
    Part<Label> version;
    Part<Object> hint;  // shown if there is no address for the button

    Task<> Initialize(const Args& args) override;
    bool GoBack() override { return true; }  // the player must update

    FIELDS(buttonYes, version, hint)
};
