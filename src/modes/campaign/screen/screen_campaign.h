#pragma once
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/screen/tutorial_campaign.h"
#include "modes/campaign/screen/wave_campaign_ui.h"
#include "modes/campaign/shop/modal_shop_campaign.h"
#include "modes/waves/screen_waves.h"
#include "windows/buttons/reroll_button_ui.h"

class CampaignService;

// The screen over a run: the wave and its progress at the top, the panel with the bag at the bottom. The
// panel slides down during a fight.
class ScreenCampaign : public ScreenWaves {
public:
    Part<Label> txtWave;
    Part<Label> txtFreeRoll, txtGoldReroll;
    Part<Label> txtChangeDame, txtChangeArmor, txtChangeHealth;  // what a dragged item would change
    Part<BaseButtonUI> btnBattle, btnRerollAds;
    Part<RerollButtonUI> btnRerollFree, btnRerollGold;
    Part<UiRect> mergeObj;           // the panel
    Part<Object> hideWhenOpenChest;  // visible only while the player packs
    Part<Object> chestsOpen;         // place where an open chest shows its items
    Part<Object> deathCoinCurrency;
    Part<Object> gemCurrency;                    // visible in the shop and in boss fights, which bring gems
    std::vector<Part<Object>> iconsMoveToBonus;  // the next stop: a fight or the merchant
    Part<ModalShopCampaign> uiShopCampaign;
    Part<WaveCampaignUI> waveCampaignUI;
    Part<Object> speedButton;
    Part<TutorialCampaign> tutorial;
    float mergeY = 0;  // vertical position of the panel while packing
    float fightY = 0;
    float timeCheckShowAnimRoll = 10;  // seconds without a reroll until its button draws attention

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;

    void HideDeathCoin() { deathCoinCurrency->SetActive(false); }
    // `isFight`: the panel slides down, to make room for the fight. Otherwise it comes up with the bag.
    Task<> SlidePanel(bool isFight, float seconds);
    void TakeItems(const EnterWayMessage& message);  // of a chest; the panel must be up
    void OnEnterShopCampaign();                      // the hero stands before the merchant
    void ShowShop();                                 // the panel must be up

    FIELDS_BEYOND(ScreenWaves, txtWave, txtFreeRoll, txtGoldReroll, txtChangeDame, txtChangeArmor,
                  txtChangeHealth, btnBattle, btnRerollAds, btnRerollFree, btnRerollGold, mergeObj,
                  hideWhenOpenChest, chestsOpen, deathCoinCurrency, gemCurrency, iconsMoveToBonus,
                  uiShopCampaign, waveCampaignUI, speedButton, tutorial, mergeY, fightY,
                  timeCheckShowAnimRoll)

private:
    ModalType PauseWindow() const override { return ModalType::modal_stat_campaign; }
    void ShowWave();
    static constexpr int NO_STOP = -1;
    void ShowNextStop(int icon);
    void LeaveShop();

    // ---- packing ----
    void OnChestOpen(const EnterWayMessage& message);
    void ShowWhatChestHolds(int idChest) const;
    void CheckBattle();
    void OnChangeStat(const ChangeStatMessage& message) override;
    void OnStatPreview(const StatPreviewMessage& message);
    void HidePreview();

    // ---- rerolls ----
    void CheckStageReroll();
    void OnReroll();
    void OnRerollAds();
    void StopRerollHint();

    void OnBattle();

    CampaignService* _campaignService = nullptr;
    bool _hasRerolls = true;
    double _lastReroll = -1;
    float _timeWaitToPlay = 0;
    bool _isShowAnim = false;
    Tween _pan;
};
