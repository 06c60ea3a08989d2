#include "game/windows/overlays/activity_touch_effect.h"

#include "engine/input.h"

void ActivityTouchEffect::Update(float) {
    const Input& input = Single<Input>();
    if (input.WentDownThisFrame()) Show(input.PointerPosition());
}

void ActivityTouchEffect::Show(Vector2 position) {
    auto unused =
        std::ranges::find_if(_allEffects, [](const Object* effect) { return !effect->IsActiveSelf(); });
    Object* effect = unused != _allEffects.end()
                         ? *unused
                         : _allEffects.emplace_back(&InstantiateCopy(*touchEffect, GetObject()));
    effect->SetWorldPosition(position);
    effect->SetActive(true);
}
