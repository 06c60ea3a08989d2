#pragma once
#include "base/std.h"

// Plays music and sounds by their names. This one has no device and only remembers what it was asked for:
// for tests, and for a machine without sound.
class AudioPlayer {
public:
    virtual ~AudioPlayer() = default;

    // Fades in while other music fades out. At volume 0 it goes on unheard.
    void PlayMusic(const std::string& name, bool loop, float fadeIn = 1, float fadeOut = 1);
    void StopMusic(float fade = 0);

    // Equal sounds within 60 ms are heard once. One that soon comes again takes the next of its steps.
    void PlaySound(const std::string& name) { PlayOnce(name, false); }
    // Those of buttons and windows: they have the sounds' volume, but FadeOutSounds leaves them alone.
    void PlayUiSound(const std::string& name) { PlayOnce(name, true); }
    void FadeOutSounds(float fade) { EndSounds(fade, false); }
    void StopAll(float fade = 0);
    // While the game stands still in the background: everything goes on later from where it was.
    virtual void SetPaused(bool isPaused) {}

    // 0 to 1
    void SetMusicVolume(float volume);
    void SetSoundVolume(float volume);

    const std::string& Music() const { return _music; }  // empty when none was started, or it was stopped
    const std::deque<std::string>& LastSounds() const { return _lastSounds; }
    float MusicVolume() const { return _musicVolume; }
    float SoundVolume() const { return _soundVolume; }

protected:
    virtual void BeginMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) {}
    virtual void EndMusic(float fade) {}
    // `step` grows while the sound repeats; the steps of a sound go round.
    virtual void BeginSound(const std::string& name, int step, bool isUi) {}
    virtual void EndSounds(float fade, bool uiToo) {}
    virtual void VolumesChanged() {}

private:
    struct Heard {
        double time = -1e9;  // of the last one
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

// The player of this machine's sound device, or one without a device, and a line in the log, if that fails.
std::unique_ptr<AudioPlayer> OpenAudioPlayer();
