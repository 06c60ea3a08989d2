#include "game/windows/ui_service.h"
#include "tests/app/window_samples.h"

static const AddSamples energy({
    {"modal_energy", [] { UIService::OpenModalAsync(ModalType::modal_energy).Forget(); }},
});
