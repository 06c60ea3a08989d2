#pragma once
#include "base/task.h"
#include "words/campaign_types.h"
#include "words/dungeon_types.h"

class ManagerModeBase;

// The only way into a battle and out of it. There is at most one, whose two flags everybody reads:
//
//   IsMoving   the hero walks, or the view slides into the fight
//   IsFight    the fight of a wave is going on
//   CanMerge   neither: the player packs his bag
class GameplayModeController {
public:
    bool IsFight = false;
    bool IsMoving = false;
    bool CanMerge() const { return !IsFight && !IsMoving; }

    // Closes the battle that is open and begins another. When that fails the player is back in the menu, and
    // the error reaches the caller. With isDelay clouds hide the change.
    Task<> OpenGameplayMode(GameplayMode gameplayMode, bool isDelay);
    // Does nothing when there is no battle. The menu announces itself once more with isPubMainMenu.
    void CloseGameplayMode(bool isPubMainMenu);

    // The same for who opens the next screen himself: nobody is told, and no menu comes.
    void LeaveMode();

    bool IsOpen() const { return static_cast<bool>(_currentModeActive); }

private:
    Handle<ManagerModeBase> _currentModeActive;
};
