#pragma once
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "player/settings/player_setting_collection.h"

struct ChangeSettingSleepMode {
    bool value;
};

// Keeps the player's switches and lets sound and vibration obey them.
class SettingService : public PlayerServiceOf<SettingCollection> {
public:
    Task<> Initialize();

    bool IsEnableBmg() const { return _playerData->IsEnableBMG; }
    bool IsEnableSoundEffect() const { return _playerData->IsEnableSoundEffect; }
    bool IsEnableAutoSleepMode() const { return _playerData->IsEnableAutoSleepMode; }
    bool IsEnableVibration() const { return _playerData->IsEnableVibration; }

    void ChangeBmg(bool value);
    void ChangeSoundEffect(bool value);
    void ChangeAutoSleep(bool value);
    void ChangeVibration(bool value);

    // Whenever the main screen is set up: what was heard before knew nothing of the switches.
    void InitSound();
};

namespace PlayerService {
inline ::SettingService& SettingService() { return Single<::SettingService>(); }
}
