#pragma once
#include "core/time/time_update_service.h"
#include "economy/rewards/item_reward.h"
#include "engine/skeleton_view.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// Shows the rewards that have gathered while the player was away, and claims them.
class ModalAfkReward : public ModalView, public IUpdateRealTime {
public:
    Part<SkeletonView> hero, pet;
    Part<Label> timeClaimReward;
    Part<Label> txtRewardAd;
    Part<Label> txtValueGem, txtValueDeathCoin;
    Part<Label> txtInfoGem, txtInfoDeathCoin;
    Part<ItemReward> rewardPrefabs;  // hidden template for all other rewards
    Part<Object> rewardParent;
    Part<BaseButtonUI> btnClaim, btnClaimAds;

    Task<> Initialize(const Args& args) override;
    void UpdateRealTime(float dt) override;

    FIELDS(hero, pet, timeClaimReward, txtRewardAd, txtValueGem, txtValueDeathCoin, txtInfoGem,
           txtInfoDeathCoin, rewardPrefabs, rewardParent, btnClaim, btnClaimAds)

private:
    void ShowCamp() const;
    void ShowTime() const;
    void ShowRewards();
    void ShowVideos() const;
    void ClaimClicked();
    void ClaimAdsClicked();

    WidgetList<ItemReward> _cells;
    float _sinceRewards = 0;
};
