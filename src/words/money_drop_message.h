#pragma once
#include "engine/geometry.h"
#include "words/resource_types.h"

// Money that drops during a battle, shown as `minUI` to `maxUI` coins. `startPos` is a position on the
// screen.
struct MoneyDropMessage {
    MoneyType moneyType;
    int valueEarn = 0;
    Vector2 startPos;
    int minUI = 1;
    int maxUI = 1;
    bool isThrown = false;  // flies high up from a body and lands on the ground
    float delay = 0;        // seconds until it appears
};
