#include "core/sound/audio_utils.h"

#include "core/sound/vibration_helper.h"
#include "engine/asset_storage.h"
#include "engine/audio.h"
#include "engine/folders.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

TEST(AudioUtilsTest, RemembersTheMusicThatReallyStarted) {
    Game game;
    TemporaryFolder folder;
    Single<Folders>().content = folder.path;
    for (const char* name : {"bgm", "boss_bgm", "button_click"})
        folder.Write(fmt::format("sound/{}.ogg", name), "");
    const AudioPlayer& player = Single<AudioPlayer>();

    AudioUtils::PlayMusic(AudioClipName::bgm, true).Result();
    AudioUtils::PlayMusic(AudioClipName::none, true).Result();
    EXPECT_THROW(AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Result(), std::runtime_error);
    EXPECT_EQ(AudioUtils::CurrentBgMusic(), AudioClipName::bgm);
    EXPECT_EQ(player.Music(), "bgm");
    AudioUtils::PlayMusic(AudioClipName::boss_bgm, true).Result();
    EXPECT_EQ(AudioUtils::CurrentBgMusic(), AudioClipName::boss_bgm);

    AudioUtils::PlaySound(AudioClipName::none).Result();
    AudioUtils::PlayUISound(AudioClipName::button_click).Result();
    EXPECT_THROW(AudioUtils::PlaySound(AudioClipName::big_hit).Result(), std::runtime_error);
    EXPECT_THAT(player.LastSounds(), testing::ElementsAre("button_click"));
}

TEST(AudioUtilsTest, MusicThatIsPlayingDoesNotRestart) {
    struct Device : AudioPlayer {
        void BeginMusic(const std::string& name, bool, float, float) override { begun += name + " "; }
        std::string begun;
    };
    Game game;
    auto& device = static_cast<Device&>(game.Provide<AudioPlayer>(std::make_unique<Device>()));
    for (AudioClipName name : {AudioClipName::bgm, AudioClipName::bgm, AudioClipName::boss_bgm}) {
        AudioUtils::PlayMusic(name, true).Result();
    }
    EXPECT_EQ(device.begun, "bgm boss_bgm ");
}

TEST(AudioUtilsTest, EverySoundShipsWithTheGame) {
    Game game;
    for (const auto& [clip, name] : EnumList<AudioClipName>::items) {
        if (clip != AudioClipName::none) EXPECT_NE(Single<AssetStorage>().FindSound(std::string(name)), "");
    }
}

TEST(VibrationHelperTest, ShakesOnlyWhenAllowed) {
    struct Phone : Vibrator {
        void Vibrate(const std::vector<int64_t>& pattern, int) override { shaken += pattern.back(); }
        int64_t shaken = 0;
    };
    Game game;
    auto& phone = static_cast<Phone&>(game.Provide<Vibrator>(std::make_unique<Phone>()));
    VibrationHelper::Vibrate(5);
    VibrationHelper::IsEnableVibrate(true);
    VibrationHelper::Vibrate(5);
    EXPECT_EQ(phone.shaken, 5);
}

}
