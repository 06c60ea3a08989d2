#include "game/setting/setting_service.h"

#include "base/messenger.h"
#include "engine/audio.h"
#include "engine/tables.h"
#include "game/core/vibration_helper.h"
#include "game/player/player_save_load_service.h"
#include "game/setting/modal_setting.h"
#include "game/setting/setting_tables.h"

SettingService& PlayerService::SettingService() { return Single<::SettingService>(); }

void RegisterSetting() {
    Single<Tables>().Register<BannedWordConfigData>();
    Single<Tables>().Register<LinkConfigData>();
    PlayerService::Join("SettingService", PlayerServiceSteps::Of<SettingService>());
    Single<ComponentTypes>().Register<ModalSetting, SettingSwitchButton>();
}

Task<> SettingService::Initialize() {
    CreateOrLoadPlayerCollection();
    co_return;
}

void SettingService::CreateOrLoadPlayerCollection() {
    if (!_settingCollection) UpdatePlayerCollection();
}

void SettingService::SavePlayerCollection() {
    Single<PlayerSaveLoadService>().SettingCollection.SaveData(_settingCollection);
}

void SettingService::UpdatePlayerCollection() {
    _settingCollection = LoadedOrNewCollection(Single<PlayerSaveLoadService>().SettingCollection);
}

void SettingService::ChangeBmg(bool value) {
    _settingCollection->IsEnableBMG = value;
    SavePlayerCollection();
    Single<AudioPlayer>().SetMusicVolume(value ? 1 : 0);
}

void SettingService::ChangeSoundEffect(bool value) {
    _settingCollection->IsEnableSoundEffect = value;
    SavePlayerCollection();
    Single<AudioPlayer>().SetSoundVolume(value ? 1 : 0);
}

void SettingService::ChangeAutoSleep(bool value) {
    _settingCollection->IsEnableAutoSleepMode = value;
    SavePlayerCollection();
    WorldMessenger::Pub(ChangeSettingSleepMode{value});
}

void SettingService::ChangeVibration(bool value) {
    _settingCollection->IsEnableVibration = value;
    VibrationHelper::IsEnableVibrate(value);
    SavePlayerCollection();
}

void SettingService::InitSound() {
    VibrationHelper::IsEnableVibrate(IsEnableVibration());
    ChangeBmg(IsEnableBmg());
    ChangeSoundEffect(IsEnableSoundEffect());
}
