#pragma once
#include "economy/rewards/item_reward.h"
#include "modes/dungeon/dungeon_service.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// The window of one dungeon, given as argument. The player chooses a level and sees its rewards, then fights
// or sweeps.
class ModalDungeonLevelSelectUI : public ModalView {
public:
    Part<Label> titleTxt, levelTxt, txtSweep;
    Part<BaseButtonUI> prevBtn, nextBtn, sweepBtn, battleBtn;
    Part<Object> knockDownObj;  // visible if the level is cleared
    Part<SpriteView> keyIcon;
    Part<Label> keyAmountTxt;
    Part<ItemReward> rewardDungeon;  // hidden template for the rewards
    Part<Object> rootReward;
    Part<SpriteView> gate;
    Part<Object> land;  // parent of the background behind the gate

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;
    void SetCloseAction(std::function<void()> closeAction) { _onClose = std::move(closeAction); }

    FIELDS(titleTxt, levelTxt, txtSweep, prevBtn, nextBtn, sweepBtn, battleBtn, knockDownObj, keyIcon,
           keyAmountTxt, rewardDungeon, rootReward, gate, land)

private:
    static constexpr int SWEEP_VALUE = 0;  // gems

    int CurrentLevel() const { return PlayerService::DungeonService().GetSelectedDungeonLevel(_dungeonMode); }
    int NextLevel() const {
        return PlayerService::DungeonService().GetCurrentDungeonLevel(_dungeonMode, false);
    }
    void ShowLand() const;
    void Select(int level);
    void LoadUI();
    void LoadReward();
    void OnClickSweep();
    Task<> OnClickBattle();

    TypeDungeon _dungeonMode = TypeDungeon::coming_soon;
    WidgetList<ItemReward> _itemRewards;
    std::function<void()> _onClose;
};
