#pragma once
#include "engine/tween.h"
#include "ui/toggle.h"

// A switch with a sliding handle. The layout contains the position for "off"; "on" is its mirror image.
class SettingSwitchButton : public Component {
public:
    Part<Toggle> toggle;
    Part<UiRect> handleImageRect;
    float duration = 0.1f;

    Event<bool> OnValueChange;  // only changes by the player

    void Initialize(bool value);
    void Bind() override { _handlePosition = handleImageRect->position; }

    FIELDS(toggle, handleImageRect, duration)

private:
    void HandleOnClick(bool value);
    void MoveSprite(bool value);

    Vector2 _handlePosition;
    Tween _slide;
};
