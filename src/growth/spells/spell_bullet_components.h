#pragma once
#include "battle/fighters/actor/character_bridge.h"

// Flies what a spell has cast to its target, or to a point when there is none.
class BaseSpellBulletComponent : public Component {
public:
    float speed = 25;

    virtual Tween Launch(const CharacterBridge* target, Vector2 nearestTarget) = 0;
    FIELDS(speed)
};

// Straight on, to where a walking target will be.
class SpellBulletLinearComponent : public BaseSpellBulletComponent {
public:
    Tween Launch(const CharacterBridge* target, Vector2 nearestTarget) override;
};

// In an arc, to where the target is now. It takes 1 / speed seconds, however far that is.
class SpellBulletCurveComponent : public BaseSpellBulletComponent {
public:
    float heightFriction = 1;  // of the arc, as a part of half the way

    Tween Launch(const CharacterBridge* target, Vector2 nearestTarget) override;
    FIELDS_BEYOND(BaseSpellBulletComponent, heightFriction)
};
