#include "economy/energy/energy_service.h"
#include "tests/app/window_samples.h"
#include "tests/stat_effect.h"
#include "windows/service/ui_service.h"

namespace {

void ChangePower() { GiveEffects({StatEffect(StatType::attack, 82)}); }

// Opens the window with everything that only developers see.
void OpenAsDeveloper() {
    PlayerService::IsCheating() = true;
    UIService::OpenModalAsync(ModalType::modal_energy).Forget();
}

const AddSamples energy({
    {"modal_energy", [] { UIService::OpenModalAsync(ModalType::modal_energy).Forget(); }},
    {"modal_energy_developer", OpenAsDeveloper},
    {"activity_toast_power", ChangePower, 0.6},
});

}
