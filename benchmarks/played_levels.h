#pragma once
#include "tests/modes/campaign/stage_robot.h"

// Shared by the benchmarks that play levels of the campaign.

// Returns the strength that a hero without any other bonus needs to win a level six times out of ten.
float StrengthFor(int level);

// Returns how often each level is tried: TRIES if it is set, else `otherwise`.
int Tries(int otherwise);

// Plays a level once. A fight without end is reported and counts as lost.
StageRobot::Stage PlayLevel(StageRobot& robot, int level, float strength);

// The results of many tries of a level.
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
