#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "engine/tween.h"

// Flies a shot from where it was spawned to its target. What happens when it touches somebody is up to the
// bullet that it belongs to.
class BaseBulletComponent : public Component {
public:
    int NumberTarget = 1;  // how many it may hit; -1 for all in its way

    // False when there is nobody to fly to.
    bool Initialize(Handle<CharacterBridge> target, const Object* nearestTarget, int numberTarget);
    void Despawn();

protected:
    virtual void Launch(CharacterBridge& target, const Object* nearestTarget) = 0;

    Handle<CharacterBridge> target;
};

// In an arc, to where a walking target will be. It turns on its way.
class BulletCurveComponent : public BaseBulletComponent {
public:
    float timeMove = 0.5f;    // seconds of the target's way that it looks ahead
    float rotateSpeed = 600;  // degrees a second
    float maxJumpPower = 4;

    void Update(float seconds) override;
    FIELDS(timeMove, rotateSpeed, maxJumpPower)

protected:
    void Launch(CharacterBridge& target, const Object* nearestTarget) override;

private:
    void Land();
};
