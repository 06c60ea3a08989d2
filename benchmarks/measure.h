#pragma once
#include "base/std.h"

// One row of ./bench. A value above its budget is marked.
struct Measure {
    std::string name;
    double value;
    double budget;
    std::string unit;
};

// In seconds of this thread's processor time.
double CpuSeconds(const std::function<void()>& call);
// The median of many runs.
double MedianCpuSeconds(int runs, const std::function<void()>& call);

// How many times this program has asked for memory so far.
int64_t AllocationCount();

std::vector<Measure> MeasureFrame();    // frame.cpp
std::vector<Measure> MeasureEngine();   // engine.cpp
std::vector<Measure> MeasureSave();     // save.cpp
std::vector<Measure> MeasureStart();    // start.cpp
std::vector<Measure> MeasureWindows();  // windows.cpp
