#include "ui/components.h"

#include "engine/frame_loop.h"
#include "ui/appear_motion.h"
#include "ui/arrangers.h"
#include "ui/button.h"
#include "ui/circle_motion.h"
#include "ui/cut_out_mask.h"
#include "ui/drop_down.h"
#include "ui/first_look.h"
#include "ui/idle_motion.h"
#include "ui/label.h"
#include "ui/list_view.h"
#include "ui/navigation/containers.h"
#include "ui/progress_bar.h"
#include "ui/scroll_fade.h"
#include "ui/slider.h"
#include "ui/text_field.h"
#include "ui/toggle.h"

void RegisterUiComponents() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<UiRect>("Rect");
    types.Register<UiRoot, Row, Column, Grid, ScaleToFit, Label, Button, Toggle, ToggleGroup, TouchBlocker,
                   ScrollView, ListView, Slider, DropDown, TextField, CutOutMask, StackContainer,
                   ActivityContainer, SheetContainer, Backdrop, PopTransition, FadeTransition, IdleMotion,
                   AppearMotion, CircleMotion, FirstLook, ProgressBar, ScrollFade>();

    Single<Touches>();
    Single<FrameLoop>().Join(FrameLoop::Stage::Layout, [] { Single<UiLayout>().Update(); });
}
