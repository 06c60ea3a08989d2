#pragma once
#include "economy/rewards/reward_item_ui.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "windows/buttons/base_button_ui.h"
#include "words/ad_types.h"
#include "words/resource_item.h"

// Shows what a run has paid. The player already has it when the window opens; a video adds twice as much.
// Both buttons let coins fly to the counter and close the window.
class ActivityResultCampaign : public ActivityView {
public:
    Part<SpriteView> iconHero;
    Part<SpriteView> imgCurrency;      // of the counter, where the coins fly to
    Part<SpriteView> imgMainCurrency;  // where the coins come from
    Part<RewardItemUI> itemReward;
    Part<Label> txtProgress;
    Part<Label> txtChapter;
    Part<Label> txtValueDeathCoin;
    Part<BaseButtonUI> btnNormal;
    Part<BaseButtonUI> btnAds;
    Part<Object> blockRaycast;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(iconHero, imgCurrency, imgMainCurrency, itemReward, txtProgress, txtChapter, txtValueDeathCoin,
           btnNormal, btnAds, blockRaycast)

protected:
    static constexpr int TIMES_WITH_VIDEO = 3;

    virtual AudioClipName Sound() const = 0;
    virtual AdPlacementType Placement() const = 0;
    virtual void OnOpen(const Args& args) {}
    virtual void Leave() = 0;

private:
    void ClaimNormal();
    void ClaimWithVideo();
    void SetButtons(bool canClaim);
    void FlyAndCount(int value);
    void CountUp(int value);
    void ShowBalance(int value);

    ResourceItem _rewrard;
    int _currentValue = 0;  // as shown on the counter
    Tween _count;
};

class ActivityWinCampaign : public ActivityResultCampaign {
protected:
    AudioClipName Sound() const override { return AudioClipName::popup_win; }
    AdPlacementType Placement() const override { return AdPlacementType::campaign_reward_win; }
    void Leave() override;
};

// With an argument there is no battle behind the window: the player has answered "no" to a saved run.
class ActivityLoseCampaign : public ActivityResultCampaign {
public:
    Part<ProgressBar> progressCampaign;

    FIELDS_BEYOND(ActivityResultCampaign, progressCampaign)

protected:
    AudioClipName Sound() const override { return AudioClipName::popup_lose; }
    AdPlacementType Placement() const override { return AdPlacementType::campaign_reward_lose; }
    void OnOpen(const Args& args) override;
    void Leave() override;

private:
    bool _isEnableModeGame = true;
};

// The hero has died; a video revives the hero.
class ActivityReviveCampaign : public ActivityView {
public:
    Part<SpriteView> iconHero;
    Part<BaseButtonUI> btnNo;
    Part<BaseButtonUI> btnRevive;

    Task<> Initialize(const Args& args) override;

    FIELDS(iconHero, btnNo, btnRevive)

private:
    void SetButtons(bool canChoose);
    void Revive();
    void GiveUp();
};
