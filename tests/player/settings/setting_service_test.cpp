#include "player/settings/setting_service.h"
#include "core/sound/vibration_helper.h"
#include "engine/audio.h"
#include "tests/player/player_fixture.h"

namespace {

struct CountedVibrator : Vibrator {
    void Vibrate(const std::vector<int64_t>&, int) override { ++count; }
    int count = 0;
};

class SettingServiceTest : public PlayerTest {
public:
    SettingServiceTest() { Start(); }

    // Returns the volume of music and sound, and the number of vibrations.
    std::array<float, 3> Effects() const {
        int before = vibrator.count;
        VibrationHelper::Vibrate(5);
        return {audio.MusicVolume(), audio.SoundVolume(), static_cast<float>(vibrator.count - before)};
    }

    SettingService& setting = PlayerService::SettingService();
    SaveLoadService<PlayerSettingCollection>& slot = Single<PlayerSaveLoadService>()[SettingCollection];
    AudioPlayer& audio = Single<AudioPlayer>();
    CountedVibrator& vibrator =
        static_cast<CountedVibrator&>(game.Provide<Vibrator>(std::make_unique<CountedVibrator>()));
};

using testing::ElementsAre;

TEST_F(SettingServiceTest, ANewPlayerHearsEverything) {
    EXPECT_EQ(slot.GetSnapshot(), nullptr);  // nothing was changed yet
    setting.InitSound();
    EXPECT_THAT(Effects(), ElementsAre(1, 1, 1));
    EXPECT_TRUE(setting.IsEnableAutoSleepMode());
    EXPECT_EQ(slot.GetSnapshot()->PlayerId, "player-1");
}

TEST_F(SettingServiceTest, SwitchesWorkAtOnceAndAreKept) {
    std::vector<bool> sleepModes;
    WorldMessenger::Sub<ChangeSettingSleepMode>([&](const ChangeSettingSleepMode& message) {
        sleepModes.push_back(message.value);
    }).AddTo(subscriptions);
    setting.InitSound();
    setting.ChangeBmg(false);
    EXPECT_THAT(Effects(), ElementsAre(0, 1, 1));
    setting.ChangeSoundEffect(false);
    EXPECT_THAT(Effects(), ElementsAre(0, 0, 1));
    setting.ChangeVibration(false);
    EXPECT_THAT(Effects(), ElementsAre(0, 0, 0));
    setting.ChangeAutoSleep(false);
    EXPECT_THAT(sleepModes, ElementsAre(false));

    slot.Initialize("player-1");  // as the next start does
    auto saved = slot.GetSnapshot();
    EXPECT_FALSE(saved->IsEnableBMG || saved->IsEnableSoundEffect || saved->IsEnableVibration ||
                 saved->IsEnableAutoSleepMode);
}

TEST_F(SettingServiceTest, AReplacedSaveBringsItsOwnSwitches) {
    auto other = std::make_shared<PlayerSettingCollection>();
    other->IsEnableBMG = false;
    slot.SaveData(other);
    PlayerService::ReloadData();
    setting.InitSound();
    EXPECT_THAT(Effects(), ElementsAre(0, 1, 1));
}

}
