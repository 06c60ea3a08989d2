#include "modes/speed/speed_windows.h"

#include "base/messenger.h"
#include "modes/speed/x2_speed_service.h"
#include "windows/service/ui_service.h"

void ButtonSpeedUI::Created() {
    btnSpeed->onClick.Listen(*this, [this] {
        if (PlayerService::X2SpeedService().ChangeStateSpeed()) ReloadData();
    });
    WorldMessenger::Listen<EarnX2Message>(*this, &ButtonSpeedUI::ReloadData);
    ReloadData();
}

void ButtonSpeedUI::ReloadData() {
    int chosen = ToNumber(PlayerService::X2SpeedService().TypeSpeed());
    for (int speed = 1; const auto& sign : speedsObj) sign->SetActive(speed++ == chosen);
}

Task<> ModalX2PackUI::Initialize(const Args&) {
    const X2SpeedService& speeds = PlayerService::X2SpeedService();
    x2SpeedFree->GetObject().SetActive(!speeds.IsDoneTut());
    x2SpeedFree->onClick.Listen(*this, [] { PlayerService::X2SpeedService().OnAddSpeedFree(); });
    WorldMessenger::Listen<EarnX2Message>(*this, [this] {
        X2SpeedService& speeds = PlayerService::X2SpeedService();
        speeds.SetTimeScale(speeds.TypeSpeed());  // also in a running fight
        UIService::CloseModal(GetObject());
    });
    co_return;
}
