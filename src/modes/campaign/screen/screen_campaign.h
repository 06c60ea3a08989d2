#pragma once
#include "engine/tween.h"
#include "modes/bag/bag_messages.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/screen/tutorial_campaign.h"
#include "modes/campaign/screen/wave_campaign_ui.h"
#include "modes/campaign/shop/modal_shop_campaign.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "windows/buttons/reroll_button_ui.h"

class CampaignService;

// All that lies over a run: the wave and its progress above, the panel with the bag below. The panel slides
// down while a fight goes on.
class ScreenCampaign : public ScreenView, public WayBack {
public:
    Part<DrawGroup> lowHpEffect;  // red edges while the hero is about to die
    Part<Label> txtWave;
    Part<Label> txtFreeRoll, txtGoldReroll;
    Part<Label> txtDame, txtArmor, txtHealth;                    // what the bag does in a second
    Part<Label> txtChangeDame, txtChangeArmor, txtChangeHealth;  // what a dragged item would change
    Part<BaseButtonUI> btnBattle, btnRerollAds;
    Part<RerollButtonUI> btnRerollFree, btnRerollGold;
    Part<BaseButtonUI> btnSetting;
    Part<BaseButtonUI> btnCheatWin, btnCheatWinWave, btnCheatLose, btnCheatHeroDead;
    Part<ProgressBar> progressWaveCampaign;
    Part<UiRect> mergeObj;           // the panel
    Part<Object> hideWhenOpenChest;  // what can be used only while packing
    Part<Object> chestsOpen;         // where a chest shows what it holds
    Part<Object> deathCoinCurrency;
    Part<Object> gemCurrency;                    // bosses drop gems
    std::vector<Part<Object>> iconsMoveToBonus;  // what comes after this wave: a fight, or the merchant
    Part<ModalShopCampaign> uiShopCampaign;
    Part<WaveCampaignUI> waveCampaignUI;
    Part<Object> speedButton;
    Part<TutorialCampaign> tutorial;
    float mergeY = 0;  // where the panel stands, from its place in the layout
    float fightY = 0;
    float timeCheckShowAnimRoll = 10;  // seconds without a reroll until its button draws attention

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;
    bool GoBack() override;  // pauses

    void SetProgressWin(float progress);
    void HideLowHPEffect();
    void HideDeathCoin() { deathCoinCurrency->SetActive(false); }
    // What the bag does, as shown last.
    int damePerSecond() const { return PerSecond(WeaponEffectType::ATTACK); }
    int armorPerSecond() const { return PerSecond(WeaponEffectType::SHIELD); }
    void OnEnterShopCampaign();  // the hero stands before the merchant

    FIELDS(lowHpEffect, txtWave, txtFreeRoll, txtGoldReroll, txtDame, txtArmor, txtHealth, txtChangeDame,
           txtChangeArmor, txtChangeHealth, btnBattle, btnRerollAds, btnRerollFree, btnRerollGold, btnSetting,
           btnCheatWin, btnCheatWinWave, btnCheatLose, btnCheatHeroDead, progressWaveCampaign, mergeObj,
           hideWhenOpenChest, chestsOpen, deathCoinCurrency, gemCurrency, iconsMoveToBonus, uiShopCampaign,
           waveCampaignUI, speedButton, tutorial, mergeY, fightY, timeCheckShowAnimRoll)

private:
    void BindButtons();
    static void Pause();
    void ListenToBattle();
    void ShowWave();
    static constexpr int NO_STOP = -1;
    void ShowNextStop(int icon);
    void SlidePanel(float y, std::function<void()> onDone = {});
    void LeaveShop();

    // ---- packing ----
    void OnChestOpen(const EnterWayMessage& message);
    void TakeItems(const EnterWayMessage& message);
    void ShowWhatChestHolds(int idChest) const;
    void CheckBattle();
    void OnChangeStat(const ChangeStatMessage& message);
    void OnStatPreview(const StatPreviewMessage& message);
    void HidePreview();
    int PerSecond(WeaponEffectType type) const {
        auto shown = _perSecond.find(type);
        return shown == _perSecond.end() ? 0 : shown->second;
    }

    // ---- rerolls ----
    void CheckStageReroll();
    void OnReroll();
    void OnRerollAds();
    void StopRerollHint();

    // ---- fighting ----
    void OnBattle();
    void BeginFight();
    void ShowLowHealth();

    CampaignService* _campaignService = nullptr;
    std::map<WeaponEffectType, float> _perSecond;
    int _playerMaxHealth = 0;
    bool _hasRerolls = true;
    double _lastReroll = -1;
    float _timeWaitToPlay = 0;
    bool _isShowAnim = false;
    Tween _pan;
    Tween _tween;  // of the red edges
};
