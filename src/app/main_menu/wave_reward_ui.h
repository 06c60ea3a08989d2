#pragma once
#include "economy/rewards/item_reward.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// A wave of the next level that has a reward, and this reward.
class WaveRewardItem : public Component {
public:
    Part<Label> waveTxt;
    Part<ItemRewardComplete> rewardPrefab;  // hidden template for the rewards
    Part<Object> rewardHolder;

    void SetData(int wave, std::vector<ResourceItem> items, bool isCompleted);

    FIELDS(waveTxt, rewardPrefab, rewardHolder)

private:
    WidgetList<ItemRewardComplete> _itemRewards;
};

class WaveRewardPanelUI : public Component {
public:
    Part<WaveRewardItem> waveRewardPrefab;  // hidden template for the rows
    Part<Object> rewardHolder;

    bool ReloadUI();  // returns false if the level has no rewards

    FIELDS(waveRewardPrefab, rewardHolder)

private:
    WidgetList<WaveRewardItem> _waveRewardItems;
};

// The chest on the campaign's sheet. A tap claims the rewards of all waves that the player has won. If there
// are none, it shows the rewards of the next waves.
class WaveRewardUI : public Component {
public:
    Part<BaseButtonUI> blockClick;  // covers everything behind the open panel
    Part<Label> txtWave;
    Part<BaseButtonUI> btnWaveReward;
    Part<WaveRewardPanelUI> waveRewardPanelUI;
    Part<Object> waveRewardInactiveObj;
    Part<Object> waveRewardActiveObj;

    void Init();
    void ReloadUI();
    void HidePanel() { ShowPanel(false); }
    void ShowPanel() { ShowPanel(true); }
    bool IsPanelShown() const { return waveRewardPanelUI->GetObject().IsActive(); }
    static void CheckNotiFirstReward();
    void OnWaveRewardClicked();
    void OnBlockClickClicked() { HidePanel(); }

    FIELDS(blockClick, txtWave, btnWaveReward, waveRewardPanelUI, waveRewardInactiveObj, waveRewardActiveObj)

private:
    void ShowPanel(bool isShown);
};
