#pragma once
#include "engine/skeleton_view.h"

class CharacterBridge;

// The picture of an enemy that has died: its body is thrown back and becomes smoke. Nothing can hit it.
class FallenEnemy : public Component {
public:
    Part<SkeletonView> figure;

    // Call it before the enemy returns to its pool. `delay` is in seconds: enemies that are swept away, and
    // not killed, stand still for a moment first.
    static void Spawn(const CharacterBridge& enemy, float delay = 0);

    FIELDS(figure)

protected:
    virtual void Fall();

private:
    void Initialize(const CharacterBridge& enemy);
};

// The death of a boss takes longer: it staggers and shines, then bursts into treasure. The battle runs in
// slow motion meanwhile.
class FallenBoss : public FallenEnemy {
public:
    static constexpr float SECONDS = 0.9f;  // in real time, until it bursts

protected:
    void Fall() override;

private:
    void Burst();
};
