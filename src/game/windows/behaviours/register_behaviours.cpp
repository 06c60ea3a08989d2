#include "game/windows/behaviours/auto_hide.h"
#include "game/windows/register_windows.h"

void RegisterBehaviours() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<AutoHideObject>("AutoHideObject");
    types.Register<HideMe>("HideMe");
}
