#include "ui/components.h"

#include "engine/frame_loop.h"
#include "ui/arrangers.h"
#include "ui/button.h"
#include "ui/idle_motion.h"
#include "ui/label.h"
#include "ui/navigation/containers.h"
#include "ui/progress_bar.h"
#include "ui/scroll_view.h"

void RegisterUiComponents() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<UiRect>("Rect");
    types.Register<UiRoot>("UiRoot");
    types.Register<Row>("Row");
    types.Register<Column>("Column");
    types.Register<Grid>("Grid");
    types.Register<Label>("Label");
    types.Register<Button>("Button");
    types.Register<TouchBlocker>("TouchBlocker");
    types.Register<ScrollView>("ScrollView");
    types.Register<StackContainer>("StackContainer");
    types.Register<ActivityContainer>("ActivityContainer");
    types.Register<SheetContainer>("SheetContainer");
    types.Register<PopTransition>("PopTransition");
    types.Register<FadeTransition>("FadeTransition");
    types.Register<IdleMotion>("IdleMotion");
    types.Register<ProgressBar>("ProgressBar");

    Single<Touches>();
    Single<FrameLoop>().Join(FrameLoop::Stage::Layout, [] { Single<UiLayout>().Update(); });
}
