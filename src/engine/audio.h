#pragma once
#include "base/std.h"

// Plays music and sounds by name. This base class makes no sound and only remembers what was asked for: for
// tests, and for machines without a sound device.
class AudioPlayer {
public:
    virtual ~AudioPlayer() = default;

    // Fades the new music in while the old one fades out, in seconds. At volume 0 the music runs on silently.
    void PlayMusic(const std::string& name, bool loop, float fadeIn = 1, float fadeOut = 1);
    void StopMusic(float fade = 0);

    // The same sound within 60 ms is played once. Repeated within 2 s it moves on to its next variant.
    void PlaySound(const std::string& name) { PlayOnce(name, false); }
    // For buttons and windows: has the volume of sounds, but FadeOutSounds() does not end it.
    void PlayUiSound(const std::string& name) { PlayOnce(name, true); }
    void FadeOutSounds(float fade) { EndSounds(fade, false); }
    void StopAll(float fade = 0);
    // For a game in the background. Music and sounds later go on from where they stopped.
    virtual void SetPaused(bool isPaused) {}

    // 0 to 1
    void SetMusicVolume(float volume);
    void SetSoundVolume(float volume);

    const std::string& Music() const { return _music; }  // empty if none was started or it was stopped
    const std::deque<std::string>& LastSounds() const { return _lastSounds; }
    float MusicVolume() const { return _musicVolume; }
    float SoundVolume() const { return _soundVolume; }

protected:
    virtual void BeginMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) {}
    virtual void EndMusic(float fade) {}
    // `step` counts the repetitions of a sound. After its last variant the sound begins again with the first.
    virtual void BeginSound(const std::string& name, int step, bool isUi) {}
    virtual void EndSounds(float fade, bool uiToo) {}
    virtual void VolumesChanged() {}

private:
    struct Heard {
        double time = -1e9;  // when it was last played
        int step = 0;
    };
    void PlayOnce(const std::string& name, bool isUi);

    static constexpr size_t REMEMBERED = 50;
    std::string _music;
    std::deque<std::string> _lastSounds;
    std::map<std::string, Heard> _heard;
    float _musicVolume = 1;
    float _soundVolume = 1;
};

// A player for this machine's sound device. If that cannot be opened: a silent one, and a line in the log.
std::unique_ptr<AudioPlayer> OpenAudioPlayer();
