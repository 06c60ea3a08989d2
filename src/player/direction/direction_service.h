#pragma once
#include "words/direction_types.h"

class UiRect;

// Leads from any window to another feature.
struct DirectionService {
    // False if the game does not have the window of this feature: then no button should lead there.
    static bool Exists(DirectionType directionType);
    static bool IsUnlocked(DirectionType directionType);
    // Returns whether the feature is unlocked. If it is not, shows the missing condition next to `tapped`.
    static bool IsUnlockDirection(DirectionType directionType, const UiRect* tapped = nullptr);
    // Opens the feature, even if it is locked. targetId is a part of the feature; -1: none.
    static void GoToFeature(DirectionType directionType, int targetId = -1);
};
