#include "windows/overlays/activity_touch_effect.h"

#include "engine/input.h"

void ActivityTouchEffect::Update(float) {
    const Input& input = Single<Input>();
    if (input.WentDownThisFrame()) Show(input.PointerPosition());
}

void ActivityTouchEffect::Show(Vector2 position) {
    Object& effect = _allEffects.Lend(*touchEffect, GetObject()).GetObject();
    effect.SetWorldPosition(position);
    effect.SetActive(true);
}
