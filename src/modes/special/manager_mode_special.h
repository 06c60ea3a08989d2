#pragma once
#include "modes/bag/item_grid_mode_special.h"
#include "modes/waves/manager_mode_waves.h"
#include "player/tracking/firebase_tracker.h"
#include "ui/navigation/args.h"
#include "windows/service/window_types.h"

// The one weapon of a battle, and where in the bag it lies.
struct FixedBag {
    GridCell size;
    ShortDataWeapon weapon;
    GridCell position;
};

// A battle in a dungeon or on a floor of the tower: the bag holds one weapon that nobody moves, and each
// fight begins by itself. A mode joins with
//
//   a manager         derives from this class, and says what stands below. Over "battle_mode" in
//                     assets/templates/modes.json: "gameplay_mode_{mode}"
//   a screen          a ScreenWaves of its own, whose layout extends "battle_special" and lists its fields
//                     with it: assets/windows/screen_dungeon.json
//   two results       derive from those of special_results.h, with layouts over "special_win" and
//                     "special_lose"
//   OpenPaidBattle    begins it, for its price: modes/waves/paid_battle.h
//
// The pause, the way out of it, the buttons for developers and the report are here already.
class ManagerModeSpecial : public ManagerModeWaves {
public:
    Task<> OnOpenMode() override;
    void ShowModalLose() override;
    void CheatWinMode() override;

protected:
    // ---- what a mode supplies, beside the land and the enemies of a wave ----
    virtual FixedBag GetFixedBag() const = 0;
    virtual bool PassWave() = 0;                 // one more is won: true when it was the last
    virtual BattleReport GetReport() const = 0;  // its kind, stage and wave
    // Pays, at once and whatever becomes of the window; then ShowResult.
    void ShowModalWin() override = 0;
    virtual ActivityType LoseWindow() const = 0;

    Task<> ChangeWave();
    void StartTracking();
    // Nobody stays behind in a battle that is over: without the window he is back in the menu.
    Task<> ShowResult(ActivityType window, Args args = {});

    ItemGridModeSpecial* itemGrid = nullptr;

private:
    void OnScreenReady() override;
    void Begin() override;
    void OnWaveWon() override;
    void OnHeroFallen() override;
    void Win();
    void PushTracking(BattleResult result) const;

    DateTime _startTimeBattle;
};
