#pragma once
#include "base/std.h"

// Opens a window with everything in it that it can show. A file adds its samples with one static object:
//
//   static const AddSamples energy({{"modal_energy", [] { … }}});
struct WindowSample {
    std::string key;
    std::function<void()> open;
    double seconds = 1;  // seconds until nothing moves any more
    // Faults that are intended: parts of the lines that FindFaults returns.
    std::vector<std::string> intended = {};
    bool isLast = false;  // only another start of the game leaves this window
};
inline std::vector<WindowSample>& WindowSamples() {
    static std::vector<WindowSample> samples;
    return samples;
}
struct AddSamples {
    explicit AddSamples(std::vector<WindowSample> samples) {
        for (WindowSample& sample : samples) WindowSamples().push_back(std::move(sample));
    }
};

inline std::set<std::string> SampleKeys() {
    std::set<std::string> keys;
    for (const WindowSample& sample : WindowSamples()) keys.insert(sample.key);
    return keys;
}
