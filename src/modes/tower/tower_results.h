#pragma once
#include "modes/special/special_results.h"
#include "modes/tower/auto_play_toggle_ui.h"

// The window after a floor was won. Arguments: level, floor and rewards. The next floor follows in the same
// battle, with auto play by itself. After the last floor of a level the window leads to the chest.
class ActivityWinTower : public ActivityWinSpecial {
public:
    static constexpr int DELAY_TIME = 3;  // seconds until auto play continues

    Part<Label> floorName;
    Part<BaseButtonUI> btnNext, btnClose, btnOpenChest;
    Part<AutoPlayToggleUI> btnAutoNextBattle;
    Part<ProgressBar> progressTower;

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(ActivityWinSpecial, floorName, btnNext, btnClose, btnOpenChest, btnAutoNextBattle,
                  progressTower)

private:
    AudioClipName Sound() const override { return AudioClipName::floor_win; }
    bool IsMusicOver() const override { return false; }
    Task<> OpenList() override;
    void OnNextFloorClicked();
    void OnClickedBtnAuto();
    Task<> StartCountDown();
    void StopCoolDown();

    Span _countDown;
};

class ActivityLoseTower : public ActivityLoseSpecial {
private:
    Task<> OpenList() override;
    Way GetProgress() const override;
};
