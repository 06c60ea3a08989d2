#pragma once
#include "tests/modes/campaign/stage_robot.h"

// What the benchmarks share that play levels of the campaign.

// The strength that a hero without any other bonus needs to win a level six times out of ten.
float StrengthFor(int level);

// How often each level is tried, unless TRIES says it.
int Tries(int otherwise);

// One try of a level. A fight without end is told, and lost.
StageRobot::Stage PlayLevel(StageRobot& robot, int level, float strength);

// What many tries of a level came to.
struct Results {
    int tries = 0, won = 0, waves = 0;
    double seconds = 0, health = 0;

    void Add(const StageRobot::Stage& stage) {
        ++tries;
        won += stage.isWon;
        waves += stage.waves;
        seconds += stage.fightSeconds;
        health += stage.healthLeft;
    }
    double PercentWon() const { return 100.0 * won / tries; }
    double PercentHealth() const { return 100 * health / tries; }
    double SecondsPerWave() const { return seconds / waves; }
    double WavesPerTry() const { return static_cast<double>(waves) / tries; }
};
