#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "growth/power/power_config_data.h"
#include "player/save/player_service.h"

struct UpdatePowerMessage {
    float currentPower;
};

// Sums up in one number how strong the equipped hero is.
class PowerService {
public:
    Task<> Initialize();
    // After the save was replaced; tells nobody.
    void ReloadData() { currentPower = GetPowerValue(); }

    float GetPowerValue() const;
    // With the given effects instead of those that the hero has.
    float GetPowerValueFromStats(const std::vector<EffectData>& effects) const;
    void ChangePower();

    float currentPower = 0;

private:
    const PowerConfigData* _config = nullptr;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::PowerService& PowerService() { return Single<::PowerService>(); }
}
