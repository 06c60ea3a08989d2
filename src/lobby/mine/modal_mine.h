#pragma once
#include "core/time/time_update_service.h"
#include "lobby/mine/gameplay_mine_ui.h"
#include "lobby/mine/open_chest_ui.h"
#include "ui/navigation/window_view.h"

// The window of the mine: the board, the number of pickaxes, and the buttons for auto mode and lucky carts.
class ModalMine : public ModalView, public IUpdateRealTime {
public:
    Part<Label> txtLevel;
    Part<Object> infoAxe, cooldownInfo;
    Part<Label> txtNumberAxe, infoTxtTimeRegenAxe;
    Part<BaseButtonUI> btnAdsAxe;  // replaces `infoAxe` if no pickaxe is left
    Part<Label> txtNumberAxeAd, txtIndexCollectAd;
    Part<BaseButtonUI> btnKartGame, btnInstruction, btnClose;
    Part<BaseButtonUI> _autoBtn, closeAutoMode;
    Part<Object> autoModeButton;  // shown in auto mode
    Part<GameplayMineUI> _gameplayMinigame;
    Part<OpenChestUI> _openChestUI;
    Part<Object> _blockClick;  // blocks the board while the floor changes

    Task<> Initialize(const Args& args) override;
    void DidPushEnter(const Args& args) override { _gameplayMinigame->FireLeftBombs(); }
    void WillPopExit(const Args& args) override;
    void UpdateRealTime(float) override { ReloadBtnUI(); }

    FIELDS(txtLevel, infoAxe, cooldownInfo, txtNumberAxe, infoTxtTimeRegenAxe, btnAdsAxe, txtNumberAxeAd,
           txtIndexCollectAd, btnKartGame, btnInstruction, btnClose, _autoBtn, closeAutoMode, autoModeButton,
           _gameplayMinigame, _openChestUI, _blockClick)

private:
    void BindButtons();
    void InitData();
    void ReloadBtnUI();
    void HandleOnClickReward();
    void HandleOnClickChest();
    void HandleOnClaimChestReward();
    Task<> HandleOnClickGate();
    void OnUnlockNewRoom();
    void OnClickedAutoBtn();
    void PlayAutoTower();
    void OnAutoCompleted();
    void ShowAuto(bool isOn);

    MineService& _service = PlayerService::MineService();
};
