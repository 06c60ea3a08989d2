#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/resource_item.h"

struct ExploreConstant {
    static constexpr int ENERGY_COST_EXPLORE = 5;  // multiplied by the factor for the reward
};

// The exploration that the player has paid for, as it was when its present wave began.
class PlayerExploreCollection : public BasePlayerComponent {
public:
    bool IsPlay = false;
    int NumberWavePass = 0;
    int MultiplierReward = 1;
    std::vector<ResourceItem> RewardExplore;  // reward of the finished waves, only to be shown
    ResourceItem RewardExploreConfig;         // reward of the whole exploration, paid at its end
    bool CanSkipExplore = false;
    int BonusExploreReward = 0;  // percent

    void InitData(int multiplier, const ResourceItem& reward);
    void SetDoneExplore();

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(IsPlay, "IsPlay", "is_play");
        f(NumberWavePass, "NumberWavePass", "wave_pass");
        f(MultiplierReward, "MultiplierReward", "multiplier_reward");
        f(RewardExplore, "RewardExplore", "reward_explore");
        f(RewardExploreConfig, "RewardExploreConfig", "reward_explore_config");
        f(CanSkipExplore, "CanSkipExplore", "skip_explore");
        f(BonusExploreReward, "BonusExploreReward", "bonus_explore_reward");
    }
};

inline constexpr SaveSlotOf<PlayerExploreCollection> ExploreCollection{PlayerCollectionName::PLAYER_EXPLORE};
