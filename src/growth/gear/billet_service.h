#pragma once
#include "growth/gear/player_billet_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// Keeps the ingots, which recycled gear leaves behind. Tells nobody: whoever changes them says what he did.
class BilletService : public PlayerServiceOf<BilletCollection> {
public:
    Task<> Initialize();

    const std::vector<PlayerBillet>& GetOwnedBillets() const { return _playerData->BilletOwned; }
    // Null for none.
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
