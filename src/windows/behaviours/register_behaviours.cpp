#include "core/assets/auto_hide.h"
#include "core/assets/auto_hide_pooled_object.h"
#include "core/assets/sort_layer.h"
#include "windows/behaviours/anim_hand_drag_tutorial.h"
#include "windows/behaviours/anim_material_ui.h"
#include "windows/service/register_windows.h"

void RegisterBehaviours() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<AutoHideObject, HideMe, AutoHidePooledObject, AutoHideSpellEffect, AnimMaterialUI,
                   SortLayer, AnimHandDragTutorial>();
}
