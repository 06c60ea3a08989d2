#pragma once
#include "ui/ui_rect.h"
#include "windows/widgets/base_toggle_ui.h"

// The switch for auto play, used by every window of the tower. Before auto play is unlocked, it stays off and
// a tap tells why. Listen to onClick for taps.
class AutoPlayToggleUI : public BaseToggleUI {
public:
    Part<UiRect> handle;  // its place in the layout means "off"; "on" is mirrored

    void Bind() override;
    void Enabled() override { Show(); }
    void Show();  // shows the saved choice

    FIELDS_BEYOND(BaseToggleUI, handle)

protected:
    void Press() override;
    void Change(bool isOn) override;

private:
    float _off = 0;
    Tween _slide;
};
