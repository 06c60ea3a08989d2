#pragma once
#include "engine/geometry.h"
#include "words/resource_types.h"

// Money that falls out of something in a battle, as minUI to maxUI coins. Places are those of the screen.
struct MoneyDropMessage {
    MoneyType moneyType;
    int valueEarn = 0;
    Vector2 startPos;
    int minUI = 1;
    int maxUI = 1;
    bool isThrown = false;  // out of somebody's body, high up and onto the ground
    float delay = 0;        // seconds until it is seen
};
