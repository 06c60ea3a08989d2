#include "modes/pause/modal_stat_mode_special.h"

void RegisterPause() { Single<ComponentTypes>().Register<ModalStatModeSpecial>(); }
