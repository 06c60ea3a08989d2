#include "player/settings/setting_service.h"

#include "base/messenger.h"
#include "core/sound/vibration_helper.h"
#include "engine/audio.h"

Task<> SettingService::Initialize() {
    CreateOrLoadPlayerCollection();
    co_return;
}

void SettingService::ChangeBmg(bool value) {
    _playerData->IsEnableBMG = value;
    SavePlayerCollection();
    Single<AudioPlayer>().SetMusicVolume(value ? 1 : 0);
}

void SettingService::ChangeSoundEffect(bool value) {
    _playerData->IsEnableSoundEffect = value;
    SavePlayerCollection();
    Single<AudioPlayer>().SetSoundVolume(value ? 1 : 0);
}

void SettingService::ChangeAutoSleep(bool value) {
    _playerData->IsEnableAutoSleepMode = value;
    SavePlayerCollection();
    WorldMessenger::Pub(ChangeSettingSleepMode{value});
}

void SettingService::ChangeVibration(bool value) {
    _playerData->IsEnableVibration = value;
    VibrationHelper::IsEnableVibrate(value);
    SavePlayerCollection();
}

void SettingService::InitSound() {
    VibrationHelper::IsEnableVibrate(IsEnableVibration());
    ChangeBmg(IsEnableBmg());
    ChangeSoundEffect(IsEnableSoundEffect());
}
