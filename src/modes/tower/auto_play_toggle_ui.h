#pragma once
#include "ui/ui_rect.h"
#include "windows/widgets/base_toggle_ui.h"

// The switch of auto play, the same in every window of the tower. Where it is not open yet it stays off and
// says why. Who wants to know of a tap hears onClick.
class AutoPlayToggleUI : public BaseToggleUI {
public:
    Part<UiRect> handle;  // where it is when off; on is its mirror image

    void Bind() override;
    void Enabled() override { Show(); }
    void Show();  // what is chosen now

    FIELDS_BEYOND(BaseToggleUI, handle)

protected:
    void Press() override;
    void Change(bool isOn) override;

private:
    float _off = 0;
    Tween _slide;
};
