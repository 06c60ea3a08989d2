#pragma once
#include <mutex>

#include "engine/sound_file.h"

// Two pieces of music, so that one can fade into the other, and going back needs no second reading. They are
// unpacked while they play: whole, each would take 50 MB.
class MusicDeck {
public:
    // Throws std::runtime_error, and plays on, when the file cannot be played.
    void Play(const std::string& file, bool loop, float fadeIn, float fadeOut);
    void Stop(float fade);
    void SetVolume(float volume);
    void SetPaused(bool isPaused);
    // Left and right in turn. Called by the device's own thread.
    void AddTo(std::span<float> mix);

private:
    struct Piece {
        std::string file;
        std::unique_ptr<SoundFile> sound;
        bool isPlaying = false;
        bool loops = false;
        float level = 0;  // 0 to 1
        float step = 0;   // of the level, from one sample to the next

        void Fade(float to, float seconds);
        void AddTo(std::span<float> mix, float volume);
        size_t Read(std::span<float> samples);
    };

    std::mutex _mutex;  // the device waits for it: never held while a file is read
    std::array<Piece, 2> _pieces;
    size_t _front = 0;
    float _volume = 1;
    bool _isPaused = false;
};
