#include <SDL.h>
#include <SDL_mixer.h>

#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <thread>

#include "base/game.h"
#include "base/log.h"
#include "base/task.h"
#include "engine/asset_storage.h"
#include "engine/audio.h"
#include "engine/audio_limiter.h"

namespace {

constexpr int FREQUENCY = 48000;
constexpr int BUFFER = 1024;  // 21 ms
constexpr int CHANNELS = 32;

struct ChunkEnder {
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};
using Chunk = std::unique_ptr<Mix_Chunk, ChunkEnder>;

int Milliseconds(float seconds) { return std::max(static_cast<int>(seconds * 1000), 1); }
int MixVolume(float volume) { return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)); }

// Reads a whole file; for any thread. The log belongs to the game's own one.
class ChunkReader {
public:
    Chunk Read(const std::string& file) const {
        Chunk chunk(Mix_LoadWAV(file.c_str()));
        if (!chunk) {
            _post([problem = fmt::format("{} cannot be played: {}", file, Mix_GetError())] {
                LogHelper::LogError(problem);
            });
        }
        return chunk;
    }

private:
    TaskLoop::Poster _post = Single<TaskLoop>().GetPoster();
};

// Does what it is told on a thread of its own, one after the other, so that no frame waits for a file.
class Worker {
public:
    Worker() : _thread([this] { Run(); }) {}
    // What has not begun yet is dropped.
    ~Worker() {
        {
            std::scoped_lock lock(_mutex);
            _isEnding = true;
        }
        _changed.notify_one();
        _thread.join();
    }
    void Do(std::function<void()> order) {
        {
            std::scoped_lock lock(_mutex);
            _orders.push_back(std::move(order));
        }
        _changed.notify_one();
    }

private:
    void Run() {
        std::unique_lock lock(_mutex);
        while (true) {
            _changed.wait(lock, [this] { return _isEnding || !_orders.empty(); });
            if (_isEnding) return;
            std::function<void()> order = std::move(_orders.front());
            _orders.pop_front();
            lock.unlock();
            order();
            lock.lock();
        }
    }

    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<std::function<void()>> _orders;
    bool _isEnding = false;
    std::thread _thread;
};

// Two whole pieces of music, so that one can fade into the other, and going back needs no second reading.
// The mixer's own music player would hold the game until the old piece has faded out.
class MusicDeck {
public:
    static constexpr int CHANNEL_COUNT = 2;

    void Play(const std::string& file, bool loop, float fadeIn, float fadeOut) {
        int next = file == _files[_front] ? _front : 1 - _front;
        if (file != _files[next]) {
            Chunk chunk = _reader.Read(file);
            if (!chunk) return;
            _chunks[next] = std::move(chunk);
            _files[next] = file;
            SetVolume(_volume);
        }
        if (next != _front) Mix_FadeOutChannel(_front, Milliseconds(fadeOut));
        // One that is still fading out would keep what is left of its volume.
        Mix_HaltChannel(next);
        Mix_FadeInChannel(next, _chunks[next].get(), loop ? -1 : 0, Milliseconds(fadeIn));
        _front = next;
    }
    void Stop(float fade) {
        for (int channel = 0; channel < CHANNEL_COUNT; ++channel)
            Mix_FadeOutChannel(channel, Milliseconds(fade));
    }
    // Of the pieces, not of their channels: a fade sets those back.
    void SetVolume(float volume) {
        _volume = volume;
        for (const Chunk& chunk : _chunks) {
            if (chunk) Mix_VolumeChunk(chunk.get(), MixVolume(volume));
        }
    }

private:
    ChunkReader _reader;
    std::array<Chunk, CHANNEL_COUNT> _chunks;
    std::array<std::string, CHANNEL_COUNT> _files;
    int _front = 0;
    float _volume = 1;
};

class SoundDeck {
public:
    enum Group { SOUNDS = 1, UI_SOUNDS };

    SoundDeck() {
        constexpr int uiChannels = 8;
        Mix_GroupChannels(MusicDeck::CHANNEL_COUNT, CHANNELS - uiChannels - 1, SOUNDS);
        Mix_GroupChannels(CHANNELS - uiChannels, CHANNELS - 1, UI_SOUNDS);
    }
    void Play(const std::string& file, int step, Group group) {
        auto [known, isNew] = _sounds.try_emplace(file);
        const Steps& steps = known->second;
        if (isNew) known->second = ReadSteps(file);
        if (steps.empty() || _volume <= 0 || CountPlaying(&steps) >= MOST_COPIES) return;
        Mix_Chunk* chunk = steps[step % steps.size()].get();
        Mix_VolumeChunk(chunk, MixVolume(_volume));
        int channel = Mix_GroupAvailable(group);
        if (channel < 0) {
            channel = Mix_GroupOldest(group);
            Mix_HaltChannel(channel);
        }
        Mix_PlayChannel(channel, chunk, 0);
        _playing[channel] = &steps;
    }
    void Stop(Group group, float fade) { Mix_FadeOutGroup(group, Milliseconds(fade)); }
    void SetVolume(float volume) {
        _volume = volume;
        for (const auto& [file, steps] : _sounds) {
            for (const Chunk& chunk : steps) Mix_VolumeChunk(chunk.get(), MixVolume(volume));
        }
    }

private:
    using Steps = std::vector<Chunk>;
    static constexpr int MOST_COPIES = 4;  // more would only be louder

    // NAME.ogg, NAME.1.ogg and so on.
    Steps ReadSteps(const std::string& file) const {
        Steps steps;
        std::string next = file;
        for (int step = 1; std::filesystem::exists(next); ++step) {
            if (Chunk chunk = _reader.Read(next)) steps.push_back(std::move(chunk));
            next = fmt::format("{}.{}.ogg", file.substr(0, file.rfind('.')), step);
        }
        return steps;
    }
    int CountPlaying(const Steps* steps) const {
        int count = 0;
        for (int channel = 0; channel < CHANNELS; ++channel) {
            if (_playing[channel] == steps && Mix_Playing(channel)) ++count;
        }
        return count;
    }

    ChunkReader _reader;
    std::map<std::string, Steps> _sounds;
    std::array<const Steps*, CHANNELS> _playing{};  // by channel, until something else plays there
    float _volume = 1;
};

// Opened before the decks and closed after them.
class Device {
public:
    Device() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) Fail();
        // Floats keep what is too loud until the limiter has seen it.
        if (Mix_OpenAudioDevice(FREQUENCY, AUDIO_F32SYS, 2, BUFFER, nullptr, 0) != 0) {
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            Fail();
        }
        auto limit = [](void* limiter, Uint8* mix, int size) {
            std::span samples(reinterpret_cast<float*>(mix), static_cast<size_t>(size) / sizeof(float));
            static_cast<AudioLimiter*>(limiter)->Apply(samples);
        };
        Mix_SetPostMix(limit, &_limiter);
        Mix_Init(MIX_INIT_OGG);
        Mix_AllocateChannels(CHANNELS);
    }
    ~Device() {
        Mix_SetPostMix(nullptr, nullptr);  // or the next device begins with this limiter
        Mix_CloseAudio();
        Mix_Quit();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    Device(const Device&) = delete;

private:
    [[noreturn]] static void Fail() {
        throw std::runtime_error(fmt::format("There is no sound: {}", SDL_GetError()));
    }

    AudioLimiter _limiter;
};

class SdlAudioPlayer : public AudioPlayer {
public:
    ~SdlAudioPlayer() override { Mix_HaltChannel(-1); }

protected:
    void BeginMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) override {
        std::string file = Single<AssetStorage>().FindSound(name);
        if (file.empty()) return;
        _musicWorker.Do([=, this] { _music.Play(file, loop, fadeIn, fadeOut); });
    }
    void EndMusic(float fade) override {
        _musicWorker.Do([=, this] { _music.Stop(fade); });
    }
    void BeginSound(const std::string& name, int step, bool isUi) override {
        std::string file = Single<AssetStorage>().FindSound(name);
        if (file.empty()) return;
        _soundWorker.Do(
            [=, this] { _sounds.Play(file, step, isUi ? SoundDeck::UI_SOUNDS : SoundDeck::SOUNDS); });
    }
    void EndSounds(float fade, bool uiToo) override {
        _soundWorker.Do([=, this] {
            _sounds.Stop(SoundDeck::SOUNDS, fade);
            if (uiToo) _sounds.Stop(SoundDeck::UI_SOUNDS, fade);
        });
    }
    void VolumesChanged() override {
        _musicWorker.Do([this, volume = MusicVolume()] { _music.SetVolume(volume); });
        _soundWorker.Do([this, volume = SoundVolume()] { _sounds.SetVolume(volume); });
    }

private:
    // Each deck belongs to its worker, which ends before it does.
    Device _device;
    MusicDeck _music;
    SoundDeck _sounds;
    Worker _musicWorker;
    Worker _soundWorker;
};

}

std::unique_ptr<AudioPlayer> OpenAudioPlayer() {
    try {
        return std::make_unique<SdlAudioPlayer>();
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        return std::make_unique<AudioPlayer>();
    }
}
