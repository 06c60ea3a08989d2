#include "ui/components.h"

#include "engine/frame_loop.h"
#include "ui/appear_motion.h"
#include "ui/arrangers.h"
#include "ui/button.h"
#include "ui/cut_out_mask.h"
#include "ui/drop_down.h"
#include "ui/idle_motion.h"
#include "ui/label.h"
#include "ui/list_view.h"
#include "ui/navigation/containers.h"
#include "ui/progress_bar.h"
#include "ui/slider.h"
#include "ui/text_field.h"
#include "ui/toggle.h"

void RegisterUiComponents() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<UiRect>("Rect");
    types.Register<UiRoot>("UiRoot");
    types.Register<Row>("Row");
    types.Register<Column>("Column");
    types.Register<Grid>("Grid");
    types.Register<ScaleToFit>("ScaleToFit");
    types.Register<Label>("Label");
    types.Register<Button>("Button");
    types.Register<Toggle>("Toggle");
    types.Register<ToggleGroup>("ToggleGroup");
    types.Register<TouchBlocker>("TouchBlocker");
    types.Register<ScrollView>("ScrollView");
    types.Register<ListView>("ListView");
    types.Register<Slider>("Slider");
    types.Register<DropDown>("DropDown");
    types.Register<TextField>("TextField");
    types.Register<CutOutMask>("CutOutMask");
    types.Register<StackContainer>("StackContainer");
    types.Register<ActivityContainer>("ActivityContainer");
    types.Register<SheetContainer>("SheetContainer");
    types.Register<PopTransition>("PopTransition");
    types.Register<FadeTransition>("FadeTransition");
    types.Register<IdleMotion>("IdleMotion");
    types.Register<AppearMotion>("AppearMotion");
    types.Register<ProgressBar>("ProgressBar");

    Single<Touches>();
    Single<FrameLoop>().Join(FrameLoop::Stage::Layout, [] { Single<UiLayout>().Update(); });
}
