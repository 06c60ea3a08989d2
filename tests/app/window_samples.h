#pragma once
#include "base/std.h"

// How each window is opened to be looked at, with everything in it that it can hold. A file beside the others
// adds its own with one static object: static const AddSamples energy({{"modal_energy", [] { … }}});
struct WindowSample {
    std::string key;
    std::function<void()> open;
    double seconds = 1;  // until it stands still
    // What looks like a fault and is meant: parts of the lines that the test complains with.
    std::vector<std::string> intended = {};
    bool isLast = false;  // nothing leads back from it but another start of the game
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
