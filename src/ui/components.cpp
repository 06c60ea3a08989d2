#include "ui/components.h"

#include "ui/idle_motion.h"
#include "ui/progress_bar.h"

void RegisterUiComponents() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<IdleMotion>("IdleMotion");
    types.Register<ProgressBar>("ProgressBar");
}
