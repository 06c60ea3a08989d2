#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "growth/power/power_config_data.h"
#include "player/save/player_service.h"

struct UpdatePowerMessage {
    float currentPower;
};

// Calculates the power, which is one number for the strength of the equipped hero.
class PowerService {
public:
    Task<> Initialize();
    // Call this after the save was replaced. It publishes no message.
    void ReloadData() { currentPower = GetPowerValue(); }

    float GetPowerValue() const;
    // Returns the power with these effects instead of the hero's present ones.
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
