#pragma once
#include "economy/rewards/item_reward.h"
#include "modes/dungeon/dungeon_service.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// One dungeon, which the argument names: the player chooses a level, sees what it pays, and fights there or
// sweeps.
class ModalDungeonLevelSelectUI : public ModalView {
public:
    Part<Label> titleTxt, levelTxt, txtSweep;
    Part<BaseButtonUI> prevBtn, nextBtn, sweepBtn, battleBtn;
    Part<Object> knockDownObj;  // on a level that is cleared
    Part<SpriteView> keyIcon;
    Part<Label> keyAmountTxt;
    Part<ItemReward> rewardDungeon;  // hidden; the rewards are its copies
    Part<Object> rootReward;
    Part<SpriteView> gate;
    Part<Object> land;  // that the gate stands in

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
