#include "modes/waves/pause_window.h"

#include "core/text/localize_service.h"
#include "player/settings/setting_service.h"
#include "windows/service/ui_service.h"

void PauseWindow::Created() {
    BindSwitch(*btnSound, &SettingService::IsEnableSoundEffect, &SettingService::ChangeSoundEffect);
    BindSwitch(*btnMusic, &SettingService::IsEnableBmg, &SettingService::ChangeBmg);
    BindSwitch(*btnVibrate, &SettingService::IsEnableVibration, &SettingService::ChangeVibration);
}

template <class IsOn, class Change>
void PauseWindow::BindSwitch(BaseButtonUI& button, IsOn isOn, Change change) {
    SettingService& setting = PlayerService::SettingService();
    button.SetSprite((setting.*isOn)());
    button.onClick.Listen(*this, [&button, &setting, isOn, change] {
        (setting.*change)(!(setting.*isOn)());
        button.SetSprite((setting.*isOn)());
    });
}

void PauseWindow::BindQuit(BaseButtonUI& button) {
    button.onClick.Listen(*this, [this] {
        auto answer = [window = Handle(this)](bool isConfirmed) {
            if (isConfirmed && window) window->Quit();
        };
        UIService::OpenActivityNotiConfirm(Localized("confirm_quit_gameplay"), answer, true).Forget();
    });
}
