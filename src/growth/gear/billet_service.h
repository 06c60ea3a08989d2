#pragma once
#include "growth/gear/player_billet_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// Stores the ingots that remain of recycled gear. Publishes no messages: callers announce what they have
// changed.
class BilletService : public PlayerServiceOf<BilletCollection> {
public:
    Task<> Initialize();

    const std::vector<PlayerBillet>& GetOwnedBillets() const { return _playerData->BilletOwned; }
    // Null if the player has none.
    const PlayerBillet* GetBilletByGearTypeAndRarity(GearType gearType, GearRarity rarity) const {
        return _playerData->GetBilletByGearTypeAndRarity(gearType, rarity);
    }
    int GetAmount(GearType gearType, GearRarity rarity) const;

    void EarnBillet(GearRarity rarity, GearType gearType, int amount);
    void EarnBillet(const PlayerBillet& billet) {
        EarnBillet(billet.BilletRarity, billet.GearType, billet.BilletAmount);
    }
    void RemoveBillet(GearRarity rarity, GearType gearType, int amount);
};

namespace PlayerService {
inline ::BilletService& BilletService() { return Single<::BilletService>(); }
}
