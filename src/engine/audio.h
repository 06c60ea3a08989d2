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

    // Equal sounds of one frame are heard once.
    void PlaySound(const std::string& name) { PlayOnce(name, false); }
    // Those of buttons and windows: they have the sounds' volume, but FadeOutSounds leaves them alone.
    void PlayUiSound(const std::string& name) { PlayOnce(name, true); }
    void FadeOutSounds(float fade) { EndSounds(fade, false); }
    void StopAll(float fade = 0);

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
    virtual void BeginSound(const std::string& name, bool isUi) {}
    virtual void EndSounds(float fade, bool uiToo) {}
    virtual void VolumesChanged() {}

private:
    void PlayOnce(const std::string& name, bool isUi);

    static constexpr size_t REMEMBERED = 50;
    std::string _music;
    std::deque<std::string> _lastSounds;
    std::vector<std::string> _soundsOfFrame;
    int64_t _frame = -1;
    float _musicVolume = 1;
    float _soundVolume = 1;
};

// The player of this machine's sound device, or one without a device, and a line in the log, if that fails.
std::unique_ptr<AudioPlayer> OpenAudioPlayer();
