#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// How far a weapon has come, by the levels of the bag: the first is 0.
struct WeaponCollect {
    int id = 0;
    int level = 0;
    std::vector<int> levelCollectsReward;  // that have paid

    int Key() const { return id; }
    bool HasPaid(int rewardLevel) const {
        return std::ranges::find(levelCollectsReward, rewardLevel) != levelCollectsReward.end();
    }

    template <class F>
    void Fields(F& f) {
        f(id, "id", "weapon_id");
        f(level, "level", "weapon_level");
        f(levelCollectsReward, "levelCollectsReward", "weapon_level_collect_reward");
    }
};

// Kept for the saves that have them; nothing counts kills yet.
struct EnemyCollect {
    int id = 0;
    int numberKill = 0;
    std::vector<int> levelCollectsReward;

    int Key() const { return id; }
    template <class F>
    void Fields(F& f) {
        f(id, "id", "enemy_id");
        f(numberKill, "numberKill", "enemy_number_kill");
        f(levelCollectsReward, "levelCollectsReward", "enemy_level_collect_reward");
    }
};

class PlayerCollectionData : public BasePlayerComponent {
public:
    OrderedMap<int, WeaponCollect> WeaponsCollected;
    OrderedMap<int, EnemyCollect> EnemiesCollected;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(WeaponsCollected, "WeaponsCollected", "weapon_collect_data");
        f(EnemiesCollected, "EnemiesCollected", "enemies_collect_data");
    }
};

inline constexpr SaveSlotOf<PlayerCollectionData> CollectionData{PlayerCollectionName::PLAYER_COLLECTION};
