#pragma once
#include "core/time/time_update_service.h"
#include "lobby/mine/gameplay_mine_ui.h"
#include "lobby/mine/open_chest_ui.h"
#include "ui/navigation/window_view.h"

// The mine: its board, the pickaxes that are left, and what else there is to do down there.
class ModalMine : public ModalView, public IUpdateRealTime {
public:
    Part<Label> txtLevel;
    Part<Object> infoAxe, cooldownInfo;
    Part<Label> txtNumberAxe, infoTxtTimeRegenAxe;
    Part<BaseButtonUI> btnAdsAxe;  // in the place of the others when no pickaxe is left
    Part<Label> txtNumberAxeAd, txtIndexCollectAd;
    Part<BaseButtonUI> btnKartGame, btnInstruction, btnClose;
    Part<BaseButtonUI> _autoBtn, closeAutoMode;
    Part<Object> autoModeButton;  // while it digs by itself
    Part<GameplayMineUI> _gameplayMinigame;
    Part<OpenChestUI> _openChestUI;
    Part<Object> _blockClick;  // over the board while the floor changes

    Task<> Initialize(const Args& args) override;
    void DidPushEnter(const Args& args) override { _gameplayMinigame->FireLeftBombs(); }
    void WillPopExit(const Args& args) override { _service.StopAutoMode(); }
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
    void OnAutoCompleted(std::vector<ResourceItem> rewards);
    void ShowAuto(bool isOn);

    MineService& _service = PlayerService::MineService();
};
