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

// The screen over a battle with waves: the bag's values per second, the progress of the wave, the pause
// button, red edges at low health, and buttons for developers. Parts for its layout are in
// assets/windows/waves.json, also a BossHealthBar.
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
    bool GoBack() override;  // opens the pause window

    void SetProgressWin(float progress);
    void HideLowHPEffect();
    // Darkens the screen except around `place`. `shade` goes from 0 to 1, which is almost black.
    void Darken(Vector2 place, float shade);
    void Brighten();
    int PerSecond(WeaponEffectType type) const;  // the bag's value as last published

    FIELDS(lowHpEffect, txtDame, txtArmor, txtHealth, progressWave, darkness, spotlight, btnSetting,
           btnCheatWin, btnCheatWinWave, btnCheatLose, btnCheatHeroDead)

protected:
    // The window that the pause button opens.
    virtual ModalType PauseWindow() const { return ModalType::modal_stat_special_mode; }
    virtual void OnChangeStat(const ChangeStatMessage& message);
    void ShowLowHealth(const PlayerTakeDamageMessage& hit);
    static float Shown(float value);  // rounded to whole numbers; below 10 to tenths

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
