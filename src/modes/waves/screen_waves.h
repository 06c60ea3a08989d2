#pragma once
#include "battle/fighters/mode/battle_messages.h"
#include "engine/tween.h"
#include "modes/bag/bag_messages.h"
#include "ui/cut_out_mask.h"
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
    OptionalPart<CutOutMask> darkness;
    OptionalPart<UiRect> spotlight;
    Part<BaseButtonUI> btnSetting;
    Part<BaseButtonUI> btnCheatWin, btnCheatWinWave, btnCheatLose, btnCheatHeroDead;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;  // pauses

    void SetProgressWin(float progress);
    void HideLowHPEffect();
    // All but a place of the screen. A shade of 1 is nearly night.
    void Darken(Vector2 place, float shade);
    void Brighten();
    int PerSecond(WeaponEffectType type) const;  // of what the bag does, as shown last

    FIELDS(lowHpEffect, txtDame, txtArmor, txtHealth, progressWave, darkness, spotlight, btnSetting,
           btnCheatWin, btnCheatWinWave, btnCheatLose, btnCheatHeroDead)

protected:
    // Where the player sees his hero and may leave.
    virtual ModalType PauseWindow() const { return ModalType::modal_stat_special_mode; }
    virtual void OnChangeStat(const ChangeStatMessage& message);
    void ShowLowHealth(const PlayerTakeDamageMessage& hit);
    static float Shown(float value);  // to a tenth below 10, where two honeys are more than one

    std::map<WeaponEffectType, float> perSecond;

private:
    static void ShowNumber(Label& text, float before, float now);
    void BindCheats();
    Tween ShadeTo(float shade, float seconds);
    void Pause();

    int _playerMaxHealth = 0;
    Tween _tween;  // of the red edges
    Tween _shading;
};
