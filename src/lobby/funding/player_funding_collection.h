#pragma once
#include "lobby/funding/funding_data_config.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

struct PlayerFund {
    bool IsPackPurchased = false;
    std::vector<int> FreeRewardClaimed;  // levels whose reward was claimed
    std::vector<int> PaidRewardClaimed;

    std::vector<int>& Claimed(bool isPaid) { return isPaid ? PaidRewardClaimed : FreeRewardClaimed; }
};

class PlayerFundingCollection : public BasePlayerComponent {
public:
    PlayerFund& operator[](FundingType type) { return _funds[static_cast<size_t>(type)]; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        auto& [campaign, relic, trait] = _funds;
        f(campaign.IsPackPurchased, "IsCampaignPackPurchased", "campaign_pack_purchase");
        f(relic.IsPackPurchased, "IsRelicPackPurchased", "relic_pack_purchase");
        f(trait.IsPackPurchased, "IsTraitPackPurchased", "trait_pack_purchase");
        f(campaign.FreeRewardClaimed, "FreeRewardCampaignClaimed", "free_reward_campaign_claimed");
        f(campaign.PaidRewardClaimed, "PaidRewardCampaignClaimed", "paid_reward_campaign_claimed");
        f(relic.FreeRewardClaimed, "FreeRewardRelicClaimed", "free_reward_relic_claimed");
        f(relic.PaidRewardClaimed, "PaidRewardRelicClaimed", "paid_reward_relic_claimed");
        f(trait.FreeRewardClaimed, "FreeRewardTraitClaimed", "free_reward_trait_claimed");
        f(trait.PaidRewardClaimed, "PaidRewardTraitClaimed", "paid_reward_trait_claimed");
    }

private:
    std::array<PlayerFund, 3> _funds;
};

inline constexpr SaveSlotOf<PlayerFundingCollection> FundingCollection{PlayerCollectionName::PLAYER_FUNDING};
