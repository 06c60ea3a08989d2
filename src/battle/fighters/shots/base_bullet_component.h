#pragma once
#include "battle/fighters/actor/character_bridge.h"

// The effect that is shown where a shot hits. The names are those of its templates.
#define TYPE_IMPACTS(X) \
    X(none, -1) \
    X(hit, 0) \
    X(arrow_up, 1) \
    X(shoot, 2) \
    X(blood_hit, 3) \
    X(freeze_hit, 4) \
    X(poison_hit, 5) \
    X(boom_explosion, 6) \
    X(slash, 7) \
    X(heal, 8) \
    X(shield, 9) \
    X(coins, 10)
DEFINE_ENUM(TypeImpact, TYPE_IMPACTS)

// Moves a shot from its start to its target. The Bullet of the same object decides what happens when it
// touches a fighter.
class BaseBulletComponent : public Component {
public:
    int NumberTarget = 1;  // how many it can hit; -1: all in its way
    TypeImpact impact = TypeImpact::hit;

    // Returns false if the target no longer exists.
    bool Initialize(Handle<CharacterBridge> target, const Object* nearestTarget, int numberTarget);
    void Despawn();
    void ShowImpact(const CharacterBridge& hit) const;
    FIELDS(impact)

protected:
    virtual void Launch(CharacterBridge& target, const Object* nearestTarget) = 0;
    // Ends the flight at the target, so that the shot touches it. Without a target the shot disappears.
    void Land();
    // Converts a point of the world for the parent, in whose coordinates the shot flies.
    Vector2 FromWorld(Vector2 world) const { return GetObject().Parent()->World().Inverse().Apply(world); }

    Handle<CharacterBridge> target;
};

// Flies in an arc to where a walking target will be, and spins on its way.
class BulletCurveComponent : public BaseBulletComponent {
public:
    float timeMove = 0.5f;    // seconds by which it predicts the target's way
    float rotateSpeed = 600;  // degrees a second
    float maxJumpPower = 4;

    void Update(float seconds) override;
    FIELDS_BEYOND(BaseBulletComponent, timeMove, rotateSpeed, maxJumpPower)

protected:
    void Launch(CharacterBridge& target, const Object* nearestTarget) override;
};

// Flies straight. A shot that can hit several enemies flies through all in its way.
class BulletLinearComponent : public BaseBulletComponent {
public:
    float speed = 25;

    FIELDS_BEYOND(BaseBulletComponent, speed)

protected:
    void Launch(CharacterBridge& target, const Object* nearestTarget) override;
};
