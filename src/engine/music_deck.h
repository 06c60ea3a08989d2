#pragma once
#include <mutex>

#include "engine/sound_file.h"

// Plays two pieces of music, so that one can fade into the other, and going back to the last one needs no
// loading. They are unpacked while they play: in memory each would take 50 MB.
class MusicDeck {
public:
    // Throws std::runtime_error if the file cannot be played; the present music then goes on.
    void Play(const std::string& file, bool loop, float fadeIn, float fadeOut);
    void Stop(float fade);
    void SetVolume(float volume);
    void SetPaused(bool isPaused);
    // Adds the music to `mix`, which holds left and right in turn. Called on the sound device's own thread.
    void AddTo(std::span<float> mix);

private:
    struct Piece {
        std::string file;
        std::unique_ptr<SoundFile> sound;
        bool isPlaying = false;
        bool loops = false;
        float level = 0;  // 0 to 1
        float step = 0;   // change of `level` from one sample to the next

        void Fade(float to, float seconds);
        void AddTo(std::span<float> mix, float volume);
        size_t Read(std::span<float> samples);
    };

    std::mutex _mutex;  // never held while a file is loaded, because the device waits for it
    std::array<Piece, 2> _pieces;
    size_t _front = 0;
    float _volume = 1;
    bool _isPaused = false;
};
