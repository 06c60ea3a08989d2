#include "engine/audio.h"

#include <SDL.h>

#include "engine/audio_limiter.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

class AudioTest : public EngineTest {
public:
    // Records what would reach the device.
    struct Player : AudioPlayer {
        std::string heard;
        void BeginMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) override {
            heard += name + " ";
        }
        void BeginSound(const std::string& name, int step, bool isUi) override {
            heard += fmt::format("{}{} ", name, step);
        }
    };
    Player player;
};

TEST_F(AudioTest, ARepeatedSoundVariesAndIsNotHeardTwiceAtOnce) {
    player.PlaySound("hit");
    player.PlaySound("coin");
    player.PlayUiSound("hit");
    Pass(0.05);
    player.PlaySound("hit");
    EXPECT_EQ(player.heard, "hit0 coin0 ");
    Pass(0.05);
    player.PlaySound("hit");
    Pass(1.9);
    player.PlaySound("hit");
    Pass(2.1);
    player.PlaySound("hit");
    EXPECT_EQ(player.heard, "hit0 coin0 hit1 hit2 hit0 ");
}

TEST_F(AudioTest, TheLimiterDoublesSoftSoundsAndLimitsLoudOnes) {
    constexpr int rate = 48000;
    auto loudest = [](float strength) {
        AudioLimiter limiter;
        std::vector<float> samples(rate);
        for (size_t at = 0; at < samples.size(); ++at) {
            // Strokes of a bell, ten a second
            float stroke = std::exp(-static_cast<float>(at % (rate / 5)) / 2000.0f);
            samples[at] = strength * stroke * std::sin(static_cast<float>(at / 2) * 0.1f);
        }
        limiter.Apply(samples);
        return *std::ranges::max_element(samples);
    };
    EXPECT_NEAR(loudest(0.2f), 0.4f, 0.02f);
    for (float strength : {0.5f, 1.0f, 6.0f}) {
        EXPECT_LT(loudest(strength), 1) << strength;
        EXPECT_GT(loudest(strength), 0.8f) << strength;
    }
}

TEST_F(AudioTest, MusicPlaysOnAtNoVolume) {
    player.SetMusicVolume(0);
    player.PlayMusic("bgm", true);
    EXPECT_EQ(player.heard, "bgm ");
    EXPECT_EQ(player.Music(), "bgm");
    player.StopAll();
    EXPECT_EQ(player.Music(), "");
}

TEST_F(AudioTest, ADeviceTakesEveryOrderAndEndsInTheMiddleOfThem) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    CapturedLog captured;
    std::unique_ptr<AudioPlayer> device = OpenAudioPlayer();
    for (const char* music : {"popup_win", "popup_lose", "popup_win", "nothing"})
        device->PlayMusic(music, true, 0.01f, 0.01f);
    SDL_Event lost{.adevice = {.type = SDL_AUDIODEVICEREMOVED, .which = 2}};
    SDL_PushEvent(&lost);
    for (int count = 0; count < 60; ++count) {
        PassFrame();
        device->PlaySound("enemy_hit");
    }
    device->SetSoundVolume(0);
    device->FadeOutSounds(0.1f);
    device.reset();
    EXPECT_EQ(captured.Text(), "There is no sound nothing");
}

}
