#pragma once
#include "battle/fighters/actor/character_bridge.h"

// The effect that shows where a shot has hit, by the name of its template.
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

// Flies a shot from where it was spawned to its target. What happens when it touches somebody is up to the
// bullet that it belongs to.
class BaseBulletComponent : public Component {
public:
    int NumberTarget = 1;  // how many it may hit; -1 for all in its way
    TypeImpact impact = TypeImpact::hit;

    // False when there is nobody to fly to.
    bool Initialize(Handle<CharacterBridge> target, const Object* nearestTarget, int numberTarget);
    void Despawn();
    void ShowImpact(const CharacterBridge& hit) const;
    FIELDS(impact)

protected:
    virtual void Launch(CharacterBridge& target, const Object* nearestTarget) = 0;
    // At its target, which it touches next if he is still there.
    void Land();
    // Where something lies for its parent, in whose measure it flies.
    Vector2 FromWorld(Vector2 world) const { return GetObject().Parent()->World().Inverse().Apply(world); }

    Handle<CharacterBridge> target;
};

// In an arc, to where a walking target will be. It turns on its way.
class BulletCurveComponent : public BaseBulletComponent {
public:
    float timeMove = 0.5f;    // seconds of the target's way that it looks ahead
    float rotateSpeed = 600;  // degrees a second
    float maxJumpPower = 4;

    void Update(float seconds) override;
    FIELDS_BEYOND(BaseBulletComponent, timeMove, rotateSpeed, maxJumpPower)

protected:
    void Launch(CharacterBridge& target, const Object* nearestTarget) override;
};

// Straight on. One that may hit several flies through all in its way.
class BulletLinearComponent : public BaseBulletComponent {
public:
    float speed = 25;

    FIELDS_BEYOND(BaseBulletComponent, speed)

protected:
    void Launch(CharacterBridge& target, const Object* nearestTarget) override;
};
