#pragma once
#include "economy/rewards/reward_item_ui.h"
#include "engine/tween.h"
#include "lobby/mine/player_mine_collection.h"
#include "windows/buttons/base_button_ui.h"

// A cell of the board: the brick, and what was found under it.
class Array2DPoint : public Component {
public:
    Part<BaseButtonUI> _button;  // the brick
    Part<BaseButtonUI> btnIceBrick;
    Part<BaseButtonUI> _buttonReward;
    Part<RewardItemUI> _rewardUI;
    Part<Object> imageBomb;

    void Initialize(const std::function<void()>& onClick, const std::function<void()>& onClickReward);
    void RefreshData(const PlayerMineWeb& web, MineFloorType roomType);
    void SwellBomb(float seconds);

    FIELDS(_button, btnIceBrick, _buttonReward, _rewardUI, imageBomb)

private:
    void ShowReward(bool isShown);

    Tween _swelling, _leaving;
};
