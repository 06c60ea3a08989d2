#include "windows/overlays/activity_drag_tutorial.h"
#include "windows/overlays/activity_loading.h"
#include "windows/overlays/activity_touch_effect.h"
#include "windows/overlays/activity_transition.h"
#include "windows/overlays/activity_tutorial.h"
#include "windows/overlays/activity_tutorial_dialog.h"
#include "windows/service/activity_stop_touch_screen.h"
#include "windows/service/register_windows.h"

void RegisterOverlays() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ActivityLoading, ActivityStopTouchScreen, ActivityTouchEffect, ActivityTransition,
                   CloudTransitionEffect>();
    types.Register<ActivityTutorial, ActivityDragTutorial, ActivityTutorialDialog, TutorialBoard>();
}
