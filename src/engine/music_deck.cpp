#include "engine/music_deck.h"

void MusicDeck::Piece::Fade(float to, float seconds) {
    step = (to - level) / std::max(seconds * SoundFile::FREQUENCY, 1.0f);
}

// At the end of the piece it starts again if `loops` is set, or stops.
size_t MusicDeck::Piece::Read(std::span<float> samples) {
    size_t count = sound->Read(samples);
    while (loops && count < samples.size()) {
        sound->Rewind();
        size_t more = sound->Read(samples.subspan(count));
        if (more == 0) break;
        count += more;
    }
    isPlaying = count == samples.size();
    return count;
}

void MusicDeck::Piece::AddTo(std::span<float> mix, float volume) {
    std::array<float, 1024> samples;
    while (isPlaying && !mix.empty()) {
        size_t wanted = std::min(mix.size(), samples.size()), count = Read({samples.data(), wanted});
        for (size_t at = 0; at + 1 < count; at += 2) {
            level = std::clamp(level + step, 0.0f, 1.0f);
            mix[at] += samples[at] * level * volume;
            mix[at + 1] += samples[at + 1] * level * volume;
        }
        if (level <= 0 && step <= 0) isPlaying = false;
        mix = mix.subspan(wanted);
    }
}

void MusicDeck::Play(const std::string& file, bool loop, float fadeIn, float fadeOut) {
    // Only this thread changes `file`, so it can read it without the lock.
    size_t next = file == _pieces[_front].file ? _front : 1 - _front;
    std::unique_ptr<SoundFile> sound;
    if (file != _pieces[next].file) sound = std::make_unique<SoundFile>(file);
    std::scoped_lock lock(_mutex);
    Piece& piece = _pieces[next];
    if (sound) {
        std::swap(piece.sound, sound);
        piece.file = file;
    }
    piece.sound->Rewind();
    piece.isPlaying = true;
    piece.loops = loop;
    piece.level = 0;
    piece.Fade(1, fadeIn);
    if (next != _front) _pieces[_front].Fade(0, fadeOut);
    _front = next;
}

void MusicDeck::Stop(float fade) {
    std::scoped_lock lock(_mutex);
    for (Piece& piece : _pieces) piece.Fade(0, fade);
}

void MusicDeck::SetVolume(float volume) {
    std::scoped_lock lock(_mutex);
    _volume = volume;
}

void MusicDeck::SetPaused(bool isPaused) {
    std::scoped_lock lock(_mutex);
    _isPaused = isPaused;
}

void MusicDeck::AddTo(std::span<float> mix) {
    std::scoped_lock lock(_mutex);
    if (_isPaused) return;
    for (Piece& piece : _pieces) piece.AddTo(mix, _volume);
}
