#pragma once
#include "base/task.h"
#include "words/campaign_types.h"
#include "words/dungeon_types.h"

class ManagerModeBase;

enum class BattleStep {
    Moving,    // the hero walks, or the view makes room for the fight or the bag
    Packing,   // the player packs the bag
    Fighting,  // the fight of a wave is going on
};

// Opens and closes battles, at most one at a time. Other features ask here what is going on in the battle.
class GameplayModeController {
public:
    bool IsMoving() const { return IsAt(BattleStep::Moving); }
    bool IsFight() const { return IsAt(BattleStep::Fighting); }
    bool CanMerge() const { return IsAt(BattleStep::Packing); }

    // Closes the open battle and starts another one. If that fails, the player returns to the menu and the
    // caller gets the exception. With `isDelay` clouds hide the change.
    Task<> OpenGameplayMode(GameplayMode gameplayMode, bool isDelay);
    // Returns to the main menu. Does nothing if no battle is open. With `isPubMainMenu` a menu that is
    // already open announces itself again.
    void CloseGameplayMode(bool isPubMainMenu);

    // For callers that open the next screen themselves: closes the battle, but sends no message and opens no
    // menu.
    void LeaveMode();

    bool IsOpen() const { return static_cast<bool>(_currentModeActive); }

private:
    bool IsAt(BattleStep step) const;

    Handle<ManagerModeBase> _currentModeActive;
};
