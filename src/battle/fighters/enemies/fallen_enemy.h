#pragma once
#include "engine/skeleton_view.h"

class CharacterBridge;

// What the player still sees of an enemy who has gone: his body is thrown back and becomes smoke. Nobody can
// meet it any more.
class FallenEnemy : public Component {
public:
    Part<SkeletonView> figure;

    // In his place, before he leaves it. He stands there for a moment if he was not slain but swept away.
    static void Spawn(const CharacterBridge& enemy, float delay = 0);

    FIELDS(figure)

protected:
    virtual void Fall();

private:
    void Initialize(const CharacterBridge& enemy);
};

// A boss takes his time: he staggers in the light that breaks out of him, bursts, and leaves a treasure.
class FallenBoss : public FallenEnemy {
public:
    static constexpr float SECONDS = 0.9f;  // of the real clock, until he bursts

protected:
    void Fall() override;

private:
    void Burst();
};
