#include "game/windows/behaviours/anim_material_ui.h"
#include "game/windows/behaviours/auto_hide.h"
#include "game/windows/behaviours/auto_hide_pooled_object.h"
#include "game/windows/behaviours/cheat_object.h"
#include "game/windows/behaviours/sort_layer.h"
#include "game/windows/register_windows.h"

void RegisterBehaviours() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<AutoHideObject, HideMe, AutoHidePooledObject, AutoHideSpellEffect, AnimMaterialUI,
                   SortLayer, CheatObject>();
}
