#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

struct ForceUpdateData {
    std::string oldVersion;
    std::string newVersion;
};

// Tells the player that this version is too old. There is no way around it but the store.
class ActivityForceUpdate : public ActivityView {
public:
    Part<BaseButtonUI> buttonYes;
    Part<Label> version;
    Part<Object> hint;  // where to look, when there is no button

    Task<> Initialize(const Args& args) override;
    bool GoBack() override { return true; }  // it must be answered

    FIELDS(buttonYes, version, hint)
};
