#pragma once
#include "core/time/game_speed.h"
#include "engine/delay.h"
#include "engine/template.h"

class CharacterBridge;

// How a battle stresses its great moments: the land shakes, all stand still or move slowly, the hero and his
// pets hop. It only looks like that: nothing here changes what happens, and where nobody watches, as behind
// the menu, nothing is done at all.
class BattleMoments : public Component {
public:
    Part<Object> camera;
    Part<Object> heroes;  // the hero and all who belong to him

    static bool ShowCritical(const CharacterBridge& hit);  // false when it follows another one too soon
    static void Shake(float pixels);
    static void Hop(float pixels, int times);
    // Seconds of the real clock: first all stand still, then they move at this part of their speed.
    static void SlowDown(float standing, float part, float moving);
    static void GoOn();  // as fast as before

    void Disabled() override { Release(); }
    FIELDS(camera, heroes)

private:
    static BattleMoments* Current();
    void StandStill(float seconds);
    void Release();

    std::optional<GameSpeed::Hold> _hold;
    std::optional<GameSpeed::SlowMotion> _slowMotion;
    Delays::Ticket _nextStep;
    double _nextStill = 0;  // of the real clock: critical hits come in showers
};
