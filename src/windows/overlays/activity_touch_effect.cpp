#include "windows/overlays/activity_touch_effect.h"

#include "core/text/gear_utils.h"
#include "engine/input.h"

void ActivityTouchEffect::Update(float) {
    const Input& input = Single<Input>();
    if (input.WentDownThisFrame()) Show(input.PointerPosition());
}

void ActivityTouchEffect::Show(Vector2 position) {
    Object& effect = GearUtils::GetItemUI(_allEffects, *touchEffect, GetObject()).GetObject();
    effect.SetWorldPosition(position);
    effect.SetActive(true);
}
