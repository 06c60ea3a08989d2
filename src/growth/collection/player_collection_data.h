#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The highest level of a weapon in the player's bag. The first level is 0.
struct WeaponCollect {
    int id = 0;
    int level = 0;
    std::vector<int> levelCollectsReward;  // levels whose reward was taken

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

// Only read and written back, for saves that contain it: the game does not count kills.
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
