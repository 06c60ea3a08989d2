#pragma once
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// A button of the bottom bar. The selected one shows its name and a larger icon.
class MenuButtonUI : public Button {
public:
    SheetType sheetType = SheetType::none;
    OptionalPart<Object> nonClickObj;
    OptionalPart<Object> onClickObj;
    Part<Object> iconRT;

    Event<MenuButtonUI&> onClickAction;

    void SetStateButton(bool active);
    bool IsButtonActive() const { return onClickObj && onClickObj->IsActiveSelf(); }

    template <class F>
    void Fields(F& f) {
        Button::Fields(f);
        FIELD_EACH(sheetType, nonClickObj, onClickObj, iconRT)
        f(_width, "width");
        f(_activeWidth, "activeWidth");
    }

protected:
    void Press() override;

private:
    float _width = 205;
    float _activeWidth = 260;
    Tween _tween;
};
