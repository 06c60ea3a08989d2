#pragma once
#include "economy/rewards/item_reward.h"
#include "modes/tower/auto_play_toggle_ui.h"
#include "modes/tower/tower_service.h"
#include "modes/tower/ui_open_chest_tower.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"

// The window of the tower: the enemies and rewards of the next floor, and the progress to the chest of the
// level. With an argument it opens over a battle; its start button then stays inactive until the list of
// challenges is there, too.
class ActivityTower : public ActivityView {
public:
    float widthRewardPass = 0;  // width of the open panel
    float widthProgress = 0;    // distance that the marker moves for each floor
    std::vector<Part<SkeletonView>> enemyPreviews;
    Part<Label> txtFloor, txtProgress, txtTower;
    Part<ItemReward> rewardTemplate;  // hidden template for the rewards
    Part<ItemReward> rewardPassLevel;
    Part<Object> rewardParent;
    Part<ProgressBar> progressLevel;
    Part<SpriteView> heroIcon;
    Part<UiRect> posInfoProgress;
    Part<BaseButtonUI> btnStart, btnShowRewardsPassLevel, btnSetting, btnInfo;
    Part<AutoPlayToggleUI> btnAutoNextBattle;
    Part<UiRect> rewardPassLevelTrans;
    Part<UIOpenChestTower> uiOpenChestTower;
    float timeShowChangeFloor = 1;
    Part<Object> animChangeFloor, passLevelObj;  // the hero climbs; at the end of a level to a chest
    Part<UiRect> posChangeFloor, posStart, posEnd;
    Part<Object> posEnemies;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    bool GoBack() override;

    FIELDS(widthRewardPass, widthProgress, enemyPreviews, txtFloor, txtProgress, txtTower, rewardTemplate,
           rewardPassLevel, rewardParent, progressLevel, heroIcon, posInfoProgress, btnStart,
           btnShowRewardsPassLevel, btnSetting, btnInfo, btnAutoNextBattle, rewardPassLevelTrans,
           uiOpenChestTower, timeShowChangeFloor, animChangeFloor, passLevelObj, posChangeFloor, posStart,
           posEnd, posEnemies)

private:
    void BindButtons();
    void FillDataTower();
    void ShowNames();
    void SetDataRewards();
    void SetAnimEnemy() const;
    void OnStartClicked();
    Task<> OnShowRewardsPassLevelClicked();
    void CheckShowAnimPass();
    void ShowAnimOpenChestDone();
    void ShowChangeFloor(bool isChest);

    TowerService& _towerService = PlayerService::TowerService();
    WidgetList<ItemReward> _rewards;
    bool _isShowRewardPassLevel = false;
    Tween _climb, _panel;
};
