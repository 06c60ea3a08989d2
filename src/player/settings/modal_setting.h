#pragma once
#include "base/messenger.h"
#include "player/settings/setting_switch_button.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// The settings, and the buttons for account, language, gift codes, support and community.
class ModalSetting : public ModalView {
public:
    Part<SettingSwitchButton> soundBtn;
    Part<SettingSwitchButton> musicBtn;
    Part<SettingSwitchButton> vibrateBtn;
    Part<BaseButtonUI> accountBtn;
    Part<BaseButtonUI> languageBtn;
    Part<BaseButtonUI> couponBtn;
    Part<BaseButtonUI> supportBtn;
    Part<BaseButtonUI> policyBtn;
    Part<BaseButtonUI> communityBtn;
    Part<BaseButtonUI> copyBtn;
    Part<Object> player;  // the line with the id and its copy button
    Part<Label> playerIdTxt;
    Part<Label> versionTxt;
    Part<Object> rewardCommunity;

    Task<> Initialize(const Args& args) override;

    FIELDS(soundBtn, musicBtn, vibrateBtn, accountBtn, languageBtn, couponBtn, supportBtn, policyBtn,
           communityBtn, copyBtn, player, playerIdTxt, versionTxt, rewardCommunity)

private:
    void SetPlayerId();
    void InitSwitchBtn();
    void RegisterEventButton();
    void InitializeCouponBtn();
    void InitializeLinks();
    void OnClickedCommunityBtn();
    void OnClickedCopyBtn();
};
