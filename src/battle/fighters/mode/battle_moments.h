#pragma once
#include "core/time/game_speed.h"
#include "engine/delay.h"
#include "engine/template.h"

class CharacterBridge;

// Effects for the great moments of a battle: the view shakes, the battle stops or slows down, the hero and
// the pets hop. They never change what happens. Without a battle screen they do nothing.
class BattleMoments : public Component {
public:
    Part<Object> camera;
    Part<Object> heroes;  // parent of the hero and the pets

    static bool ShowCritical(const CharacterBridge& hit);  // false right after another critical hit
    static void Shake(float pixels);
    static void Hop(float pixels, int times);
    // Stops the battle for `standing` seconds, then slows it down to `part` of its speed for `moving`
    // seconds. Both in real time.
    static void SlowDown(float standing, float part, float moving);
    static void GoOn();  // ends both early

    void Disabled() override { Release(); }
    FIELDS(camera, heroes)

private:
    static BattleMoments* Current();
    void StandStill(float seconds);
    void Release();

    std::optional<GameSpeed::Hold> _hold;
    std::optional<GameSpeed::SlowMotion> _slowMotion;
    Delays::Ticket _nextStep;
    double _nextStill = 0;  // in real time; critical hits often come close together
};
