#pragma once
#include "core/sound/audio_utils.h"
#include "engine/tween.h"
#include "ui/button.h"
#include "windows/service/window_types.h"

// A tab. It knows its sheet, and shows whether that sheet is open.
class ButtonSheetUI : public Button {
public:
    SheetType sheetType = SheetType::none;
    OptionalPart<Object> activeObj;
    OptionalPart<Object> inactiveObj;

    Event<ButtonSheetUI&> onClickAction;

    virtual void SetStateButton(bool active);
    void Bind() override;

    FIELDS_BEYOND(Button, sheetType, activeObj, inactiveObj)

protected:
    void Press() override;
};

// The tab of a fund. It rises while it is selected.
class ButtonSheetFundingUI : public ButtonSheetUI {
public:
    static constexpr float ACTIVE_Y = -20;
    static constexpr float INACTIVE_Y = -63.86f;

    Part<Object> buttonIndicator;

    void SetStateButton(bool active) override;
    void Bind() override { Button::Bind(); }

    FIELDS_BEYOND(ButtonSheetUI, buttonIndicator)

private:
    Tween _tween;
};
