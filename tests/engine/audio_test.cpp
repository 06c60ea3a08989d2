#include "engine/audio.h"

#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

class AudioTest : public EngineTest {
public:
    // Notes what would reach the device.
    struct Player : AudioPlayer {
        std::string heard;
        void BeginMusic(const std::string& name, bool loop, float fadeIn, float fadeOut) override {
            heard += name + " ";
        }
        void BeginSound(const std::string& name, bool isUi) override { heard += name + " "; }
    };
    Player player;
};

TEST_F(AudioTest, EqualSoundsOfOneFrameAreHeardOnce) {
    player.PlaySound("hit");
    player.PlaySound("hit");
    player.PlaySound("coin");
    player.PlayUiSound("hit");
    PassFrame();
    player.PlaySound("hit");
    EXPECT_EQ(player.heard, "hit coin hit ");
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
