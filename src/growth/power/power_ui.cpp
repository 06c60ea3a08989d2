#include "growth/power/power_ui.h"

#include "core/text/utility_game.h"
#include "growth/power/effect_service.h"
#include "growth/power/power_service.h"

void PowerUI::Created() {
    WorldMessenger::Listen<PowerChangeMessage>(*this, &PowerUI::ShowPower);
    ShowPower();
}

void PowerUI::ShowPower() {
    float power = PlayerService::PowerService().currentPower;
    holder->SetActive(power > 0);
    powerTxt->SetText(UtilityGame::ToSuffixString(power));
}
