#pragma once
#include <filesystem>
#include <vector>

// A sound while it is being made: stereo samples at the rate that phones and desktops play.
constexpr int SampleRate = 48000;

struct Frame {
    float left = 0, right = 0;
};
using Sound = std::vector<Frame>;

inline size_t FramesIn(double seconds) { return static_cast<size_t>(seconds * SampleRate + 0.5); }

// Loudness as the ear hears it (ITU-R BS.1770), in LUFS.
double LoudnessOfEffect(const Sound& sound);  // the loudest fifth of a second
double LoudnessOfMusic(const Sound& sound);   // the whole piece, without its silent parts

void Amplify(Sound& sound, double decibels);

// The loudness of all finished sounds. Effects stand out from the music.
constexpr double EffectLoudness = -17, MusicLoudness = -25, Ceiling = -4;

// Both treat the sound as a ring, so that a loop has no seam where its end meets its start.
void Compress(Sound& sound, double threshold, double ratio);
void Limit(Sound& sound, double ceiling);

// Cuts the silent end, and makes an effect as loud as all others, or `gain` decibels louder.
void FinishEffect(Sound& sound, double gain = 0);

void WriteOgg(const std::filesystem::path& path, const Sound& sound);
