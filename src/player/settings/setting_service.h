#pragma once
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "player/settings/player_setting_collection.h"

struct ChangeSettingSleepMode {
    bool value;
};

// Saves the player's settings, and applies them to sound and vibration.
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

    // Applies the settings each time the main screen is built. The sound before that ignores them.
    void InitSound();
};

namespace PlayerService {
inline ::SettingService& SettingService() { return Single<::SettingService>(); }
}
