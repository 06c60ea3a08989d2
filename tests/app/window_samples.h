#pragma once
#include "base/std.h"

// How each window is opened to be looked at, with everything in it that it can hold. A file beside the others
// adds its own with one static object: static const AddSamples energy({{"modal_energy", [] { … }}});
struct WindowSample {
    std::string key;
    std::function<void()> open;
    double seconds = 1;  // until it stands still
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
