#include "player/settings/setting_service.h"

#include "base/messenger.h"
#include "core/sound/vibration_helper.h"
#include "engine/audio.h"
#include "engine/tables.h"
#include "player/save/player_save_load_service.h"
#include "player/settings/modal_setting.h"
#include "player/settings/setting_tables.h"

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
