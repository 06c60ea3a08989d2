#include <SDL.h>
#include <SDL_mixer.h>

#include <filesystem>
#include <thread>

#include "base/random.h"
#include "engine/asset_storage.h"
#include "engine/audio.h"
#include "engine/audio_limiter.h"
#include "tests/engine/engine_fixture.h"

namespace {

// The sounds that ship, as a device would get them.
class LoudnessTest : public EngineTest {
public:
    static constexpr size_t SECOND = size_t{48000} * 2;  // left and right in turn

    LoudnessTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Open();
    }
    static void Open() { Mix_OpenAudioDevice(48000, AUDIO_F32SYS, 2, 1024, nullptr, 0); }
    ~LoudnessTest() override { Mix_CloseAudio(); }

    static std::vector<float> Read(const std::string& file) {
        Mix_Chunk* chunk = Mix_LoadWAV(file.c_str());
        if (!chunk) throw std::runtime_error(file + ": " + Mix_GetError());
        std::vector<float> samples(chunk->alen / sizeof(float));
        std::memcpy(samples.data(), chunk->abuf, samples.size() * sizeof(float));
        Mix_FreeChunk(chunk);
        return samples;
    }
    static float Peak(std::span<const float> samples) {
        float peak = 0;
        for (float sample : samples) peak = std::max(peak, std::abs(sample));
        return peak;
    }
    // Returns the loudness in decibels, where 0 is full strength.
    static double Loudness(std::span<const float> samples) {
        double sum = 0;
        for (float sample : samples) sum += double{sample} * sample;
        return 10 * std::log10(sum / static_cast<double>(samples.size()));
    }
};

TEST_F(LoudnessTest, TwentyHitsASecondDoNotMakeTheMusicSofter) {
    std::vector<std::vector<float>> hits;
    for (const char* name : {"hero_attack", "enemy_hit", "blade_hit", "arrow_hit", "dagger_throw", "gun_hit",
                             "armor_hit", "coin_hit", "heal_hit", "hero_hit", "big_hit"}) {
        hits.push_back(Read(Single<AssetStorage>().FindSound(name)));
    }
    constexpr size_t seconds = 20, hitsASecond = 20;
    std::vector<float> mix = Read(Single<AssetStorage>().FindSound("bgm_combat"));
    ASSERT_GT(mix.size(), seconds * SECOND);
    mix.resize(seconds * SECOND);
    Random random(5);
    for (size_t count = 0; count < seconds * hitsASecond; ++count) {
        const std::vector<float>& hit = hits[random.Range(0, static_cast<int>(hits.size()))];
        size_t start = static_cast<size_t>(random.Range(0, static_cast<int>(mix.size() / 2))) * 2;
        size_t end = std::min(start + hit.size(), mix.size());
        for (size_t at = start; at < end; ++at) mix[at] += hit[at - start];
    }
    double before = Loudness(mix);
    AudioLimiter().Apply(mix);
    EXPECT_LT(Peak(mix), 1);
    EXPECT_NEAR(Loudness(mix) - before, 6, 1) << "held down all the time";
}

// The game restarts itself: then the old device is gone, with everything that it used.
TEST_F(LoudnessTest, ADeviceLeavesNothingBehindForTheNext) {
    Mix_CloseAudio();
    OpenAudioPlayer().reset();
    Open();
    std::this_thread::sleep_for(std::chrono::milliseconds(100));  // until it has played something
}

}
