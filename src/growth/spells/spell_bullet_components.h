#pragma once
#include "battle/fighters/actor/character_bridge.h"

// Moves a shot of a spell to its target, or to a point if there is no target.
class BaseSpellBulletComponent : public Component {
public:
    float speed = 25;

    virtual Tween Launch(const CharacterBridge* target, Vector2 nearestTarget) = 0;
    FIELDS(speed)
};

// Flies straight to the place where a walking target will be.
class SpellBulletLinearComponent : public BaseSpellBulletComponent {
public:
    Tween Launch(const CharacterBridge* target, Vector2 nearestTarget) override;
};

// Flies in an arc to the present place of the target. This takes 1 / `speed` seconds, whatever the distance.
class SpellBulletCurveComponent : public BaseSpellBulletComponent {
public:
    float heightFriction = 1;  // height of the arc, as a factor of half the distance

    Tween Launch(const CharacterBridge* target, Vector2 nearestTarget) override;
    FIELDS_BEYOND(BaseSpellBulletComponent, heightFriction)
};
