#pragma once
#include "modes/campaign/bag/bag_messages.h"
#include "modes/campaign/screen/wave_campaign_ui.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "windows/buttons/base_button_ui.h"

class CampaignService;

// All that lies over a run: the wave and its progress above, the panel with the bag below. The panel slides
// down while a fight goes on.
class ScreenCampaign : public ScreenView {
public:
    Part<Label> txtWave;
    Part<ProgressBar> progressWaveCampaign;
    Part<WaveCampaignUI> waveCampaignUI;
    Part<Label> txtDame, txtArmor, txtHealth;                    // what the bag does in a second
    Part<Label> txtChangeDame, txtChangeArmor, txtChangeHealth;  // what a dragged item would change
    Part<BaseButtonUI> btnBattle;
    Part<BaseButtonUI> btnSetting;
    Part<UiRect> mergeObj;           // the panel
    Part<Object> hideWhenOpenChest;  // what can be used only while packing
    float mergeY = 0;                // where the panel stands, from its place in the layout
    float fightY = 0;

    Task<> Initialize(const Args& args) override;
    void SetProgressWin(float progress);
    void OnEnterShopCampaign();  // the hero stands before the merchant

    FIELDS(txtWave, progressWaveCampaign, waveCampaignUI, txtDame, txtArmor, txtHealth, txtChangeDame,
           txtChangeArmor, txtChangeHealth, btnBattle, btnSetting, mergeObj, hideWhenOpenChest, mergeY,
           fightY)

private:
    void ShowWave();
    void OnChestOpen(const EnterWayMessage& message);
    void OnChangeStat(const ChangeStatMessage& message);
    void OnStatPreview(const StatPreviewMessage& message);
    void HidePreview();
    void OnBattle();
    void SlidePanel(float y, std::function<void()> onDone);

    CampaignService* _campaignService = nullptr;
    std::map<WeaponEffectType, int> _perSecond;
};
