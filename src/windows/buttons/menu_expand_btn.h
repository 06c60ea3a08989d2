#pragma once
#include "engine/delay.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// A menu that drops down and closes by itself after OPEN_TIME.
class SubMenu : public Component {
public:
    static constexpr float OPEN_TIME = 3;  // seconds of game time

    Part<BaseButtonUI> dailyRewardBtn;
    Part<BaseButtonUI> settingsBtn;

    void Initialize();
    void OnClick();  // opens it, or closes it
    void Disabled() override;

    FIELDS(dailyRewardBtn, settingsBtn)

private:
    void Offer(BaseButtonUI& entry, ModalType window);
    void Open();
    void Close();

    bool _isActive = false;
    Delays::Ticket _autoClose;
    Tween _tween;
};

// The button that opens the menu.
class MenuExpandBtn : public BaseButtonUI {
public:
    Part<SubMenu> subMenu;

    void Bind() override;

    FIELDS_BEYOND(BaseButtonUI, subMenu)

protected:
    void Press() override;
};
