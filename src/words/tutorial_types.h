#pragma once
#include "base/enum_text.h"

#define TUTORIAL_FEATURE_TYPES(X) \
    X(stat_upgrade_tutorial, 0) \
    X(skill_upgrade_tutorial, 1) \
    X(hero_tutorial, 2) \
    X(x2_speed_tutorial, 3) \
    X(gear_tutorial, 4) \
    X(quest, 5) \
    X(explore, 6) \
    X(dungeon_tutorial, 7) \
    X(trait_tutorial, 8) \
    X(relic_tutorial, 9) \
    X(save_slot_tutorial, 10) \
    X(pet_tutorial, 11)
DEFINE_ENUM(TutorialFeatureType, TUTORIAL_FEATURE_TYPES)

// The direction in which a pointing hand is drawn.
#define TUTORIAL_HAND_DIRECTIONS(X) X(left_down, 0) X(right_down, 1) X(left_up, 2) X(right_up, 3) X(left, 4)
DEFINE_ENUM(TutorialHandDirection, TUTORIAL_HAND_DIRECTIONS)

// A tutorial that was waiting begins.
struct StartTutorialMessage {
    TutorialFeatureType tutorialFeatureType;
};
