#pragma once
#include "base/game.h"
#include "modes/campaign/run/booster_data_config.h"

// What the player got from the merchant before the first wave. It counts until the next run begins.
class BoosterService {
public:
    int NumberReviveFree = 0;
    float ValueReduceHealthEnemy = 0;  // share of health that enemies lose
    float GoldMultiplier = 0;          // on top of the hero's

    void ResetBooster();
    void ActiveBoosterEffect(int id);
    // For a run that goes on: what has been done to the items is in the save.
    void ActiveBoosterEffectOld(int id);
};

namespace PlayerService {
inline ::BoosterService& BoosterService() { return Single<::BoosterService>(); }
}
