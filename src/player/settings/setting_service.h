#pragma once
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "player/settings/player_setting_collection.h"

struct ChangeSettingSleepMode {
    bool value;
};

// Keeps the player's switches and lets sound and vibration obey them.
class SettingService : public PlayerServiceBase {
public:
    Task<> Initialize();

    bool IsEnableBmg() const { return _settingCollection->IsEnableBMG; }
    bool IsEnableSoundEffect() const { return _settingCollection->IsEnableSoundEffect; }
    bool IsEnableAutoSleepMode() const { return _settingCollection->IsEnableAutoSleepMode; }
    bool IsEnableVibration() const { return _settingCollection->IsEnableVibration; }

    void ChangeBmg(bool value);
    void ChangeSoundEffect(bool value);
    void ChangeAutoSleep(bool value);
    void ChangeVibration(bool value);

    // Whenever the main screen is set up: what was heard before knew nothing of the switches.
    void InitSound();

    void CreateOrLoadPlayerCollection() override;
    void SavePlayerCollection() override;
    void UpdatePlayerCollection() override;

private:
    std::shared_ptr<PlayerSettingCollection> _settingCollection;
};

void RegisterSetting();
