#include "game/power/power_ui.h"

#include "game/core/utility_game.h"
#include "game/power/power_service.h"

void PowerUI::Created() {
    WorldMessenger::Listen<PowerChangeMessage>(*this, &PowerUI::ShowPower);
    ShowPower();
}

void PowerUI::ShowPower() {
    float power = PlayerService::PowerService().currentPower;
    holder->SetActive(power > 0);
    powerTxt->SetText(UtilityGame::ToSuffixString(power));
}
