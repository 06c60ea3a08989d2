#pragma once
#include "modes/bag/item_grid_mode_special.h"
#include "modes/waves/manager_mode_waves.h"
#include "player/tracking/firebase_tracker.h"
#include "ui/navigation/args.h"
#include "windows/service/window_types.h"

// The only weapon of a battle, and its place in the bag.
struct FixedBag {
    GridCell size;
    ShortDataWeapon weapon;
    GridCell position;
};

// A battle in a dungeon or on a floor of the tower. The bag holds one weapon that the player cannot move, and
// each fight begins by itself. A new mode of this kind needs:
//
//   a manager         derives from this class and implements the functions below; an object in
//                     assets/templates/modes.json extends "battle_mode": "gameplay_mode_{mode}"
//   a screen          derives from ScreenWaves; its layout extends "battle_special" and lists its fields:
//                     "screen_dungeon" in assets/windows/dungeons.json
//   two results       derive from those of special_results.h; their layouts extend "special_win" and
//                     "special_lose"
//   OpenPaidBattle    begins the battle for its price: modes/waves/paid_battle.h
//
// The pause window, the way out, the buttons for developers and the report are already here.
class ManagerModeSpecial : public ManagerModeWaves {
public:
    Task<> OnOpenMode() override;
    void ShowModalLose() override;
    void CheatWinMode() override;

protected:
    // ---- what a mode supplies, besides the background and the enemies ----
    virtual FixedBag GetFixedBag() const = 0;
    virtual bool PassWave() = 0;                 // counts a wave as won; true after the last one
    virtual BattleReport GetReport() const = 0;  // only type, stage and wave
    // Pays first, so that a missing window costs the player nothing; then calls ShowResult.
    void ShowModalWin() override = 0;
    virtual ActivityType LoseWindow() const = 0;

    Task<> ChangeWave();
    void StartTracking();
    // Opens the window with the result. If it cannot be opened, the battle closes: the player must not be
    // stuck in it.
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
