#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The player's settings.
class PlayerSettingCollection : public BasePlayerComponent {
public:
    bool IsEnableBMG = true;
    bool IsEnableSoundEffect = true;
    bool IsEnableAutoSleepMode = true;
    bool IsEnableVibration = true;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(IsEnableBMG, "IsEnableBMG", "bmg");
        f(IsEnableSoundEffect, "IsEnableSoundEffect", "sound_effect");
        f(IsEnableAutoSleepMode, "IsEnableAutoSleepMode", "auto_sleep_mode");
        f(IsEnableVibration, "IsEnableVibration", "vibration");
    }
};

inline constexpr SaveSlotOf<PlayerSettingCollection> SettingCollection{PlayerCollectionName::PLAYER_SETTING};
