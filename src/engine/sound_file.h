#pragma once
#include "base/std.h"

// Unpacks a sound or a piece of music step by step: 48,000 samples a second for each of two channels, left
// and right in turn.
class SoundFile {
public:
    static constexpr int FREQUENCY = 48000;

    // Reads the compressed file into memory. Throws std::runtime_error with its path.
    explicit SoundFile(const std::string& path);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;

    // Returns the number of samples read: fewer than wanted at the end.
    size_t Read(std::span<float> samples);
    std::vector<float> ReadAll();
    void Rewind();

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};
