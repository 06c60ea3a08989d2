#pragma once
#include "base/std.h"

// A sound or a piece of music that ships, unpacked bit by bit: 48,000 times a second one sample for the left
// and one for the right.
class SoundFile {
public:
    static constexpr int FREQUENCY = 48000;

    // Reads the packed file into memory. Throws std::runtime_error that names the file.
    explicit SoundFile(const std::string& path);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;

    // How many samples it gave: fewer than wanted at the end.
    size_t Read(std::span<float> samples);
    std::vector<float> ReadAll();
    void Rewind();

private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};
