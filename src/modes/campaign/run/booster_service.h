#pragma once
#include "base/game.h"
#include "modes/campaign/run/booster_data_config.h"

// The effects of the booster that the player took before the first wave. They last until the next run begins.
class BoosterService {
public:
    int NumberReviveFree = 0;
    float ValueReduceHealthEnemy = 0;  // share of health that enemies lose
    float GoldMultiplier = 0;          // added to the hero's own multiplier

    void ResetBooster();
    void ActiveBoosterEffect(int id);
    // For a continued run: does not raise the items again, because they were saved with their new levels.
    void ActiveBoosterEffectOld(int id);
};

namespace PlayerService {
inline ::BoosterService& BoosterService() { return Single<::BoosterService>(); }
}
