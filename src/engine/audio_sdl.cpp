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
#include "engine/music_deck.h"

namespace {

constexpr int BUFFER = 1024;  // 21 ms
constexpr int CHANNELS = 32;

int Milliseconds(float seconds) { return std::max(static_cast<int>(seconds * 1000), 1); }
int MixVolume(float volume) { return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)); }

// Runs calls on a worker thread and logs their errors on the main thread, to which the log belongs.
class WorkerLog {
public:
    template <class Call>
    void Try(Call&& call) const {
        try {
            call();
        } catch (const std::exception& error) {
            _post([problem = std::string(error.what())] { LogHelper::LogError(problem); });
        }
    }

private:
    TaskLoop::Poster _post = Single<TaskLoop>().GetPoster();
};

// Runs orders one after the other on its own thread, so that no frame waits for a file.
class Worker {
public:
    Worker() : _thread([this] { Run(); }) {}
    // Orders that have not begun are dropped.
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

// A short sound, unpacked by SoundFile: the mixer's own loader would stop all sound meanwhile.
class Sound {
public:
    explicit Sound(const std::string& file) : _samples(SoundFile(file).ReadAll()) {
        auto* bytes = reinterpret_cast<Uint8*>(_samples.data());
        _chunk.reset(Mix_QuickLoad_RAW(bytes, static_cast<Uint32>(_samples.size() * sizeof(float))));
        if (!_chunk) throw std::runtime_error(fmt::format("{} cannot be played: {}", file, Mix_GetError()));
    }
    Mix_Chunk* Chunk() const { return _chunk.get(); }
    size_t Bytes() const { return _samples.size() * sizeof(float); }

private:
    struct Ender {
        void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
    };
    std::vector<float> _samples;
    std::unique_ptr<Mix_Chunk, Ender> _chunk;  // plays _samples: declared after them, so freed first
};

class SoundDeck {
public:
    enum Group { SOUNDS = 1, UI_SOUNDS };

    static void GroupChannels() {
        constexpr int uiChannels = 8;
        Mix_GroupChannels(0, CHANNELS - uiChannels - 1, SOUNDS);
        Mix_GroupChannels(CHANNELS - uiChannels, CHANNELS - 1, UI_SOUNDS);
    }
    void Play(const std::string& file, int step, Group group) {
        auto [known, isNew] = _sounds.try_emplace(file);
        const Steps& steps = known->second.steps;
        known->second.lastWanted = ++_wishes;
        if (isNew) {
            known->second.steps = ReadSteps(file);
            LetGoOfOldest();
        }
        if (steps.empty() || _volume <= 0 || CountPlaying(&steps) >= MOST_COPIES) return;
        Mix_Chunk* chunk = steps[step % steps.size()]->Chunk();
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
        for (const auto& [file, kept] : _sounds) {
            for (const auto& sound : kept.steps) Mix_VolumeChunk(sound->Chunk(), MixVolume(volume));
        }
    }

private:
    using Steps = std::vector<std::unique_ptr<Sound>>;
    struct Kept {
        Steps steps;
        int64_t lastWanted = 0;

        size_t Bytes() const {
            size_t bytes = 0;
            for (const auto& sound : steps) bytes += sound->Bytes();
            return bytes;
        }
    };
    static constexpr int MOST_COPIES = 4;  // more would only be louder
    static constexpr size_t MOST_BYTES = size_t{6} << 20;

    // The variants of a sound: NAME.ogg, NAME.1.ogg and so on.
    Steps ReadSteps(const std::string& file) const {
        Steps steps;
        std::string next = file;
        for (int step = 1; std::filesystem::exists(next); ++step) {
            _log.Try([&] { steps.push_back(std::make_unique<Sound>(next)); });
            next = fmt::format("{}.{}.ogg", file.substr(0, file.rfind('.')), step);
        }
        return steps;
    }
    // Frees the sounds that were not played for longest, until the others fit into MOST_BYTES. They are
    // loaded again when needed.
    void LetGoOfOldest() {
        size_t bytes = 0;
        for (const auto& [file, kept] : _sounds) bytes += kept.Bytes();
        while (bytes > MOST_BYTES) {
            auto oldest = _sounds.end();
            for (auto sound = _sounds.begin(); sound != _sounds.end(); ++sound) {
                const Kept& kept = sound->second;
                if (kept.steps.empty() || kept.lastWanted == _wishes || CountPlaying(&kept.steps) > 0)
                    continue;
                if (oldest == _sounds.end() || kept.lastWanted < oldest->second.lastWanted) oldest = sound;
            }
            if (oldest == _sounds.end()) return;
            bytes -= oldest->second.Bytes();
            std::ranges::replace(_playing, static_cast<const Steps*>(&oldest->second.steps), nullptr);
            _sounds.erase(oldest);
        }
    }
    int CountPlaying(const Steps* steps) const {
        int count = 0;
        for (int channel = 0; channel < CHANNELS; ++channel) {
            if (_playing[channel] == steps && Mix_Playing(channel)) ++count;
        }
        return count;
    }

    WorkerLog _log;
    std::map<std::string, Kept> _sounds;
    int64_t _wishes = 0;
    std::array<const Steps*, CHANNELS> _playing{};  // what each channel played last
    float _volume = 1;
};

// Must be opened before sounds are loaded, and closed after they are freed.
class SoundDevice {
public:
    SoundDevice() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) Fail();
        if (Open()) return;
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        Fail();
    }
    ~SoundDevice() {
        Mix_SetPostMix(nullptr, nullptr);  // else the next device would start with this limiter
        Mix_HookMusic(nullptr, nullptr);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    SoundDevice(const SoundDevice&) = delete;

    // Replaces a device that was lost. Returns false if there is none now.
    bool OpenAgain() {
        Mix_AllocateChannels(0);  // the mixer would still use them after it has closed
        Mix_CloseAudio();
        return Open();
    }
    bool IsOpen() const { return _isOpen; }

    MusicDeck music;

private:
    bool Open() {
        // Float samples can exceed the maximum, so that the limiter sees the real peaks.
        _isOpen = Mix_OpenAudioDevice(SoundFile::FREQUENCY, AUDIO_F32SYS, 2, BUFFER, nullptr, 0) == 0;
        if (!_isOpen) return false;
        auto limit = [](void* limiter, Uint8* mix, int size) {
            static_cast<AudioLimiter*>(limiter)->Apply(SamplesOf(mix, size));
        };
        auto addMusic = [](void* music, Uint8* mix, int size) {
            static_cast<MusicDeck*>(music)->AddTo(SamplesOf(mix, size));
        };
        Mix_SetPostMix(limit, &_limiter);
        Mix_HookMusic(addMusic, &music);
        Mix_AllocateChannels(CHANNELS);
        SoundDeck::GroupChannels();
        return true;
    }
    static std::span<float> SamplesOf(Uint8* mix, int size) {
        return {reinterpret_cast<float*>(mix), static_cast<size_t>(size) / sizeof(float)};
    }
    [[noreturn]] static void Fail() {
        throw std::runtime_error(fmt::format("There is no sound: {}", SDL_GetError()));
    }

    AudioLimiter _limiter;
    bool _isOpen = false;
};

class SdlAudioPlayer : public AudioPlayer {
public:
    SdlAudioPlayer() { SDL_AddEventWatch(NoticeLoss, this); }
    ~SdlAudioPlayer() override { SDL_DelEventWatch(NoticeLoss, this); }

    void SetPaused(bool isPaused) override {
        _device.music.SetPaused(isPaused);
        _soundWorker.Do([=] { isPaused ? Mix_Pause(-1) : Mix_Resume(-1); });
    }

protected:
    void BeginMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) override {
        std::string file = Single<AssetStorage>().FindSound(name);
        if (file.empty()) return;
        _musicWorker.Do([=, this] { _log.Try([&] { _device.music.Play(file, loop, fadeIn, fadeOut); }); });
    }
    void EndMusic(float fade) override {
        _musicWorker.Do([=, this] { _device.music.Stop(fade); });
    }
    void BeginSound(const std::string& name, int step, bool isUi) override {
        std::string file = Single<AssetStorage>().FindSound(name);
        if (file.empty()) return;
        _soundWorker.Do([=, this] {
            if (_device.IsOpen()) _sounds.Play(file, step, isUi ? SoundDeck::UI_SOUNDS : SoundDeck::SOUNDS);
        });
    }
    void EndSounds(float fade, bool uiToo) override {
        _soundWorker.Do([=, this] {
            _sounds.Stop(SoundDeck::SOUNDS, fade);
            if (uiToo) _sounds.Stop(SoundDeck::UI_SOUNDS, fade);
        });
    }
    void VolumesChanged() override {
        _device.music.SetVolume(MusicVolume());
        _soundWorker.Do([this, volume = SoundVolume()] { _sounds.SetVolume(volume); });
    }

private:
    // SDL calls it on the thread that loses the device, for example when the sound server ends.
    static int NoticeLoss(void* player, SDL_Event* event) {
        bool isOurs = event->type == SDL_AUDIODEVICEREMOVED && event->adevice.which != 0;
        if (isOurs) static_cast<SdlAudioPlayer*>(player)->OpenAgain();
        return 0;
    }
    // Tries until a sound server runs again.
    void OpenAgain() {
        _soundWorker.Do([this] {
            if (_device.OpenAgain()) return;
            std::this_thread::sleep_for(std::chrono::milliseconds(300));
            OpenAgain();
        });
    }

    // The workers stand last, so that they end before the objects that they use.
    SoundDevice _device;
    SoundDeck _sounds;
    WorkerLog _log;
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
