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
    int64_t frame = Single<FrameLoop>().FrameCount();
    if (std::exchange(_frame, frame) != frame) _soundsOfFrame.clear();
    if (std::ranges::find(_soundsOfFrame, name) != _soundsOfFrame.end()) return;
    _soundsOfFrame.push_back(name);
    _lastSounds.push_back(name);
    if (_lastSounds.size() > REMEMBERED) _lastSounds.pop_front();
    BeginSound(name, isUi);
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
