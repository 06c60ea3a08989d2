#pragma once
#include "base/std.h"

// One row of ./bench. A value above its budget is marked.
struct Measure {
    std::string name;
    double value;
    double budget;
    std::string unit;
};

// Returns the processor time of this thread, in seconds.
double CpuSeconds(const std::function<void()>& call);
// Returns the median of this many runs.
double MedianCpuSeconds(int runs, const std::function<void()>& call);

// Returns how many times this program has allocated memory so far.
int64_t AllocationCount();

std::vector<Measure> MeasureBattle();      // battle.cpp
std::vector<Measure> MeasureFrame();       // frame.cpp
std::vector<Measure> MeasureEngine();      // engine.cpp
std::vector<Measure> MeasureGrowth();      // growth.cpp
std::vector<Measure> MeasureIdleReward();  // idle_reward.cpp
std::vector<Measure> MeasureLessons();     // lessons.cpp
std::vector<Measure> MeasureMine();        // mine.cpp
std::vector<Measure> MeasureQuests();      // quests.cpp
std::vector<Measure> MeasureSave();        // save.cpp
std::vector<Measure> MeasureShop();        // shop.cpp
std::vector<Measure> MeasureStart();       // start.cpp
std::vector<Measure> MeasureTower();       // towers.cpp
std::vector<Measure> MeasureWindows();     // windows.cpp

// Plays levels of the campaign several times each and prints the results. Without levels, it plays those that
// were used to test the balance. robot.cpp
void RunRobot(std::vector<int> levels);
// The same with heroes of players who have never paid. players.cpp
void RunPlayers(std::vector<int> levels);
// Plays levels of a dungeon with these players: "relic_dungeon 1 5". Without arguments, it plays the levels
// that were used to test the balance. dungeons.cpp
void RunDungeons(std::vector<std::string> wishes);
// The same for floors of the tower: level, floor, level, floor … towers.cpp
void RunTowers(std::vector<int> floors);
// Prints what the fights of these levels look like. fight.cpp
void RunFight(std::vector<int> levels);
// Plays the same tries of a level at each speed of the game, with fast and with slow frames. The results
// should not differ. robot.cpp
void RunFairness(int level);
