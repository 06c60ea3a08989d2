#pragma once
#include "base/task.h"
#include "words/campaign_types.h"
#include "words/dungeon_types.h"

class ManagerModeBase;

enum class BattleStep {
    Moving,    // the hero walks, or the view makes room for the fight or the bag
    Packing,   // the player packs his bag
    Fighting,  // the fight of a wave is going on
};

// The only way into a battle and out of it. There is at most one. What goes on in it only its mode says; who
// wants to know asks here.
class GameplayModeController {
public:
    bool IsMoving() const { return IsAt(BattleStep::Moving); }
    bool IsFight() const { return IsAt(BattleStep::Fighting); }
    bool CanMerge() const { return IsAt(BattleStep::Packing); }

    // Closes the battle that is open and begins another. When that fails the player is back in the menu, and
    // the error reaches the caller. With isDelay clouds hide the change.
    Task<> OpenGameplayMode(GameplayMode gameplayMode, bool isDelay);
    // Does nothing when there is no battle. The menu announces itself once more with isPubMainMenu.
    void CloseGameplayMode(bool isPubMainMenu);

    // The same for who opens the next screen himself: nobody is told, and no menu comes.
    void LeaveMode();

    bool IsOpen() const { return static_cast<bool>(_currentModeActive); }

private:
    bool IsAt(BattleStep step) const;

    Handle<ManagerModeBase> _currentModeActive;
};
