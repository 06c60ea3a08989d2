#pragma once
#include "growth/collection/collection_config_data.h"
#include "growth/collection/player_collection_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// The player has taken rewards of the collection.
struct UnlockWeaponCollectionMessage {};

// Records each weapon that was ever in the player's bag, with its highest level there. Every level has one
// reward.
class CollectionService : public PlayerServiceOf<CollectionData> {
public:
    static constexpr int NO_WEAPON = 1000;

    Task<> Initialize();

    void UnlockWeapon(int id, int level);
    int GetUnlockWeaponCount() const;      // levels reached, over all weapons
    int GetLevelUnlockItem(int id) const;  // -1 for a weapon that was never in the bag
    std::vector<int> GetRewardsUnlockItem(int id) const;

    // Returns true if a reward can be taken. `id` becomes the lowest weapon with one, or NO_WEAPON.
    bool CanClaimRewardWeapons(int& id) const;
    bool GetNotification() const;

    // Does nothing if the level is not reached yet or its reward was already taken.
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
