#pragma once
#include "engine/tween.h"
#include "modes/bag/bag_messages.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// What lies over every battle of waves: what the bag does in a second, how much of a wave is done, the pause,
// red edges while the hero is about to die, and buttons for developers. Its pieces for the layout stand in
// assets/windows/waves.json, where a BossHealthBar waits, too.
class ScreenWaves : public ScreenView, public WayBack {
public:
    Part<DrawGroup> lowHpEffect;
    Part<Label> txtDame, txtArmor, txtHealth;
    OptionalPart<ProgressBar> progressWave;
    Part<BaseButtonUI> btnSetting;
    Part<BaseButtonUI> btnCheatWin, btnCheatWinWave, btnCheatLose, btnCheatHeroDead;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;  // pauses

    void SetProgressWin(float progress);
    void HideLowHPEffect();
    int PerSecond(WeaponEffectType type) const;  // of what the bag does, as shown last

    FIELDS(lowHpEffect, txtDame, txtArmor, txtHealth, progressWave, btnSetting, btnCheatWin, btnCheatWinWave,
           btnCheatLose, btnCheatHeroDead)

protected:
    // Where the player sees his hero and may leave.
    virtual ModalType PauseWindow() const { return ModalType::modal_stat_special_mode; }
    virtual void OnChangeStat(const ChangeStatMessage& message);
    void ShowLowHealth();
    static float Shown(float value);  // to a tenth below 10, where two honeys are more than one

    std::map<WeaponEffectType, float> perSecond;

private:
    void BindCheats();
    void Pause();

    int _playerMaxHealth = 0;
    Tween _tween;  // of the red edges
};
