#pragma once
#include "growth/collection/collection_config_data.h"
#include "growth/collection/player_collection_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// Rewards of the collection were taken.
struct UnlockWeaponCollectionMessage {};

// Remembers each weapon that has been in the player's bag, and its highest level there. Every level pays
// once.
class CollectionService : public PlayerServiceOf<CollectionData> {
public:
    static constexpr int NO_WEAPON = 1000;

    Task<> Initialize();

    void UnlockWeapon(int id, int level);
    int GetUnlockWeaponCount() const;      // levels of all weapons
    int GetLevelUnlockItem(int id) const;  // -1 for one that was never there
    std::vector<int> GetRewardsUnlockItem(int id) const;

    // The first weapon that has something to give, or NO_WEAPON.
    bool CanClaimRewardWeapons(int& id) const;
    bool GetNotification() const;

    // Nothing for a level that is not reached, or has paid.
    void ClaimRewardUnlockWeapon(int id, int level);
    void ClaimRewardAllUnlockWeapon();

    // Developer tool.
    void CheatUnlockAllWeapon();

private:
    std::vector<int> WaitingLevels(const WeaponCollect& weapon) const;
    static void PushNotification();
    void Grant(const std::vector<ResourceItem>& rewards, bool isFlying);

    const CollectionConfigData* _config = nullptr;
};

namespace PlayerService {
inline ::CollectionService& CollectionService() { return Single<::CollectionService>(); }
}
