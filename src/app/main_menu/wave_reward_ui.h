#pragma once
#include "economy/rewards/item_reward.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// A wave of the next level that pays once, and what it pays.
class WaveRewardItem : public Component {
public:
    Part<Label> waveTxt;
    Part<ItemRewardComplete> rewardPrefab;  // hidden; the cells are its copies
    Part<Object> rewardHolder;

    void SetData(int wave, std::vector<ResourceItem> items, bool isCompleted);

    FIELDS(waveTxt, rewardPrefab, rewardHolder)

private:
    WidgetList<ItemRewardComplete> _itemRewards;
};

class WaveRewardPanelUI : public Component {
public:
    Part<WaveRewardItem> waveRewardPrefab;  // hidden; the rows are its copies
    Part<Object> rewardHolder;

    bool ReloadUI();  // false when the level pays nothing

    FIELDS(waveRewardPrefab, rewardHolder)

private:
    WidgetList<WaveRewardItem> _waveRewardItems;
};

// The chest of the campaign's home: a tap takes all that the player's waves have earned, or shows what the
// next ones will bring.
class WaveRewardUI : public Component {
public:
    Part<BaseButtonUI> blockClick;  // behind the open panel, over all else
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
