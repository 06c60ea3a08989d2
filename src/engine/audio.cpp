#include "engine/audio.h"

#include "base/game.h"
#include "engine/frame_loop.h"

void AudioPlayer::PlayMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) {
    _music = name;
    BeginMusic(name, loop, fadeIn, fadeOut);
}

void AudioPlayer::StopMusic(float fade) {
    _music.clear();
    EndMusic(fade);
}

void AudioPlayer::PlayOnce(const std::string& name, bool isUi) {
    constexpr double together = 0.06, repeated = 2;
    Heard& heard = _heard[name];
    double now = Single<FrameLoop>().RealTime(), rest = now - heard.time;
    if (rest < together) return;
    heard = {now, rest < repeated ? heard.step + 1 : 0};
    _lastSounds.push_back(name);
    if (_lastSounds.size() > REMEMBERED) _lastSounds.pop_front();
    BeginSound(name, heard.step, isUi);
}

void AudioPlayer::StopAll(float fade) {
    StopMusic(fade);
    EndSounds(fade, true);
}

void AudioPlayer::SetMusicVolume(float volume) {
    _musicVolume = std::clamp(volume, 0.0f, 1.0f);
    VolumesChanged();
}

void AudioPlayer::SetSoundVolume(float volume) {
    _soundVolume = std::clamp(volume, 0.0f, 1.0f);
    VolumesChanged();
}
