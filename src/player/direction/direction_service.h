#pragma once
#include "words/direction_types.h"

class UiRect;

// Ways from any window to another feature.
struct DirectionService {
    // False while the game does not have the window that it leads to: no button should offer it.
    static bool Exists(DirectionType directionType);
    // Says what is still missing for a locked one, beside what the player has tapped.
    static bool IsUnlockDirection(DirectionType directionType, const UiRect* tapped = nullptr);
    // Opens it, locked or not. The target is a part of the feature, -1 for none.
    static void GoToFeature(DirectionType directionType, int targetId = -1);
};
